import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { guardPresses } from '@/platform/PressGuard';
import { CustomSpinner } from './CustomSpinner';

/** Stands in place of a page's content while its first data loads. */
export function PageLoader() {
  // The content may appear under the finger of a user who presses once more while it is loading.
  useLayoutEffect(() => guardPresses, []);
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center', alignItems: 'center', paddingTop: 150 }}>
      <CustomSpinner />
    </View>
  );
}
