import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useBottomInset } from '@/platform/device-shape';
import { system } from '@/platform/system';
import { NoBottomInset } from './NoBottomInset';

/**
 * Keeps its content above Android's navigation bar, which would swallow presses on the last row. The navigator and page
 * modals are wrapped in this; screens need none. On iOS pages extend under the home indicator, and only their bars
 * avoid it.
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
