import { useEffect, useState } from 'react';
import { watchKeyboard } from '@/platform/keyboard';
import { animateNextLayout } from '@/platform/layout-animation';

const RISES_MS = 130;

/** How much of the screen the keyboard covers: to be kept free below the content. A screen may set another height. */
export function useKeyboard() {
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  useEffect(
    () =>
      watchKeyboard({
        onShow(height) {
          animateNextLayout(RISES_MS);
          setKeyboardHeight(height);
        },
        onHide: () => setKeyboardHeight(0),
      }),
    [],
  );
  return { keyboardHeight, setKeyboardHeight };
}
