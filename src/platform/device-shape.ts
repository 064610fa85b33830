import { createContext, useContext } from 'react';
import { initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { system } from './system';

const atStart = initialWindowMetrics?.insets;

/** Only iPhones with a notch keep more than 40 points free at the top. */
export const hasNotch = system === 'ios' && (atStart?.top ?? 0) > 40;
export const hasHomeIndicator = system === 'ios' && (atStart?.bottom ?? 0) > 0;

/** The window's safe-area insets, wherever the asking view stands. */
export function useWindowInsets(): { top: number; bottom: number } {
  return useContext(SafeAreaInsetsContext) ?? atStart ?? { top: 0, bottom: 0 };
}

/** True below a view that already ends above the system's lower edge: on a tab bar, on the keyboard, or on its own space. */
export const BottomInsetHandled = createContext(false);

/** What a view at the foot of its screen must still keep free for the system. */
export function useBottomInset(): number {
  const { bottom } = useWindowInsets();
  return useContext(BottomInsetHandled) ? 0 : bottom;
}
