import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

/** Runs whenever the screen comes back from under another one, also when it was covered from its very start. */
export function useOnReturn(work: () => void): void {
  const isFocused = useIsFocused();
  const wasCovered = useRef(false);
  const onReturn = useEffectEvent(work);
  useEffect(() => {
    if (isFocused && wasCovered.current) onReturn();
    wasCovered.current = !isFocused;
  }, [isFocused]);
}
