import { useCallback, useEffect, useRef } from 'react';
import { afterPause } from '@/foundation/time/pause';

/** A function that runs the newest `action` once, `delay` ms after its last call. Nothing runs after the screen has gone. */
export function useDebounceFunc(action: () => void, delay: number): () => void {
  const newest = useRef(action);
  const cancel = useRef<() => void>(undefined);
  useEffect(() => {
    newest.current = action;
  });
  useEffect(() => () => cancel.current?.(), []);
  return useCallback(() => {
    cancel.current?.();
    cancel.current = afterPause(delay, () => newest.current());
  }, [delay]);
}
