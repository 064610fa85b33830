import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useBottomInset } from '@/platform/device-shape';
import { system } from '@/platform/system';
import { NoBottomInset } from './NoBottomInset';

/**
 * Ends above Android's navigation bar, which would take the presses of a page's last row. The navigator and the page modals
 * stand in one; screens need none. On iOS pages run on under the home indicator, and only their bars keep clear of it.
 */
export function AboveSystemButtons({ children }: { children: ReactNode }) {
  const inset = useBottomInset();
  if (system !== 'android') return children;
  return (
    <View style={{ flex: 1, paddingBottom: inset, backgroundColor: ColorSet.white }}>
      <NoBottomInset>{children}</NoBottomInset>
    </View>
  );
}
