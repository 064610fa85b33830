import { createContext, useContext } from 'react';
import { initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { system } from './system';

const atStart = initialWindowMetrics?.insets;

/** Only iPhones with a notch keep more than 40 points free at the top. */
export const hasNotch = system === 'ios' && (atStart?.top ?? 0) > 40;
export const hasHomeIndicator = system === 'ios' && (atStart?.bottom ?? 0) > 0;

/** The window's safe-area insets; also works outside a safe-area provider. */
export function useWindowInsets(): { top: number; bottom: number } {
  return useContext(SafeAreaInsetsContext) ?? atStart ?? { top: 0, bottom: 0 };
}

/** True inside a view that already clears the bottom safe area: above a tab bar, the keyboard, or its own padding. */
export const BottomInsetHandled = createContext(false);

/** The bottom inset that a view still has to add itself. */
export function useBottomInset(): number {
  const { bottom } = useWindowInsets();
  return useContext(BottomInsetHandled) ? 0 : bottom;
}
