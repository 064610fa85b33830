import { useCallback, useEffect, useRef } from 'react';

/**
 * Guards against stale responses. Call the returned `begin()` before a load; it returns a function that is true only
 * while no newer load has begun and the component is mounted.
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
