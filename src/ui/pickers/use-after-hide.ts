import { useEffect, useRef } from 'react';

/**
 * For a row whose work opens something of the system's, which may not start while the picker is still on the screen: `ask` is
 * the row's press, `onModalHide` the picker's. Nothing opens for a user who has left the screen during the pause.
 */
export function useAfterHide(pauseMs: number, work: () => void) {
  const isAsked = useRef(false);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);
  return {
    ask: () => {
      isAsked.current = true;
    },
    onModalHide: () => {
      if (isAsked.current) pause.current = setTimeout(work, pauseMs);
      isAsked.current = false;
    },
  };
}
