import { useRef } from 'react';
import { useLater } from '../page/use-later';

/**
 * Defers work that opens system UI, which cannot appear while the picker is on screen. Pass `ask` to the row's
 * `onPress` and `onModalHide` to the picker. The work is cancelled if the screen unmounts during the pause.
 */
export function useAfterHide(pauseMs: number, work: () => void) {
  const isAsked = useRef(false);
  const later = useLater();
  return {
    ask: () => {
      isAsked.current = true;
    },
    onModalHide: () => {
      if (isAsked.current) later(work, pauseMs);
      isAsked.current = false;
    },
  };
}
