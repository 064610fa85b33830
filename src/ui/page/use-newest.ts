import { useCallback, useEffect, useRef } from 'react';

/**
 * For loads that overtake each other: `begin()` before a load gives a test that is true afterwards only if no newer load
 * has begun and the component is still there.
 */
export function useNewest(): () => () => boolean {
  const newest = useRef(0);
  useEffect(
    () => () => {
      newest.current += 1;
    },
    [],
  );
  return useCallback(() => {
    newest.current += 1;
    const mine = newest.current;
    return () => newest.current === mine;
  }, []);
}
