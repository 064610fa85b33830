import { createContext, useContext } from 'react';
import { View } from 'react-native';
import { hasNotch, useWindowInsets } from '@/platform/device-shape';

/** How far below the window's top edge a page begins. */
export const PageTop = createContext(0);

interface TopSpaceProps {
  /** Counted from the window's top edge. Where the status bar is higher, its height is used. */
  least?: number;
}

/** The free space at the top of a page without a navigation header. */
export function TopSpace({ least = hasNotch ? 50 : 30 }: TopSpaceProps) {
  const height = Math.max(least, useWindowInsets().top) - useContext(PageTop);
  return <View style={{ height }} testID="top-space" />;
}
