import { useContext } from 'react';
import { initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { system } from './system';

const insets = initialWindowMetrics?.insets;

/** Only iPhones with a notch keep more than 40 points free at the top. */
export const hasNotch = system === 'ios' && (insets?.top ?? 0) > 40;
export const hasHomeIndicator = system === 'ios' && (insets?.bottom ?? 0) > 0;

/** What the system keeps for itself at the lower edge of the screen. */
export function useBottomInset(): number {
  return (useContext(SafeAreaInsetsContext) ?? insets)?.bottom ?? 0;
}
