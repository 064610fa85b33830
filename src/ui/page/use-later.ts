import { useCallback, useEffect, useRef } from 'react';

/** `setTimeout` for a screen: what is still waiting when the screen goes, as it does at a sign-out, never runs. */
export function useLater(): (work: () => void, ms: number) => void {
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>()).current;
  useEffect(
    () => () => {
      for (const timer of timers) clearTimeout(timer);
    },
    [timers],
  );
  return useCallback(
    (work, ms) => {
      const timer = setTimeout(() => {
        timers.delete(timer);
        work();
      }, ms);
      timers.add(timer);
    },
    [timers],
  );
}
