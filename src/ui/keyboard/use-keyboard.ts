import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs';
import { useContext, useEffect, useState } from 'react';
import { BottomInsetHandled } from '@/platform/device-shape';
import { watchKeyboard } from '@/platform/keyboard';
import { animateNextLayout } from '@/platform/layout-animation';

const RISES_MS = 130;

/** How much of the page the keyboard covers: to be kept free below the content. A screen may set another height. */
export function useKeyboard() {
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  const tabBarHeight = useContext(BottomTabBarHeightContext) ?? 0;
  // The tab bar lies below the page, and under the keyboard too. A page in front of the bar still has its bottom inset.
  const belowPage = useContext(BottomInsetHandled) ? tabBarHeight : 0;
  useEffect(
    () =>
      watchKeyboard({
        onShow(height) {
          animateNextLayout(RISES_MS);
          setKeyboardHeight(Math.max(0, height - belowPage));
        },
        onHide: () => setKeyboardHeight(0),
      }),
    [belowPage],
  );
  return { keyboardHeight, setKeyboardHeight };
}
