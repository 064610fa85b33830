import { useRef } from 'react';

/**
 * For a row whose work opens something of the system's, which may not start while the picker is still on the screen: `ask` is
 * the row's press, `onModalHide` the picker's.
 */
export function useAfterHide(pauseMs: number, work: () => void) {
  const isAsked = useRef(false);
  return {
    ask: () => {
      isAsked.current = true;
    },
    onModalHide: () => {
      if (isAsked.current) setTimeout(work, pauseMs);
      isAsked.current = false;
    },
  };
}
