import { useRef } from 'react';
import { useLater } from '../page/use-later';

/**
 * For a row whose work opens something of the system's, which may not start while the picker is still on the screen: `ask` is
 * the row's press, `onModalHide` the picker's. Nothing opens for a user who has left the screen during the pause.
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
