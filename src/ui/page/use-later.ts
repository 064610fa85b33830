import { useCallback, useEffect, useRef } from 'react';
import { afterPause } from '@/foundation/time/pause';

/** `afterPause` for a component: pending work is cancelled on unmount, for instance at sign-out. */
export function useLater(): (work: () => void, ms: number) => void {
  const waiting = useRef(new Set<() => void>()).current;
  useEffect(
    () => () => {
      for (const cancel of waiting) cancel();
    },
    [waiting],
  );
  return useCallback(
    (work, ms) => {
      const cancel = afterPause(ms, () => {
        waiting.delete(cancel);
        work();
      });
      waiting.add(cancel);
    },
    [waiting],
  );
}
