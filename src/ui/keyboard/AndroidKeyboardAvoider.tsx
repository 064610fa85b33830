import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWindowInsets } from '@/platform/device-shape';
import { androidKeyboardHeight, watchAndroidKeyboard } from '@/platform/keyboard';
import { NoBottomInset } from '@/ui/layout/NoBottomInset';

/**
 * Keeps its content above Android's keyboard. An edge-to-edge app is not resized for the keyboard, so the navigator and
 * every modal are wrapped in this; screens need none.
 */
export function AndroidKeyboardAvoider({ children }: { children: ReactNode }) {
  const [height, setHeight] = useState(androidKeyboardHeight);
  const { bottom } = useWindowInsets();
  useEffect(() => watchAndroidKeyboard(setHeight), []);
  return (
    <View style={[styles.room, { paddingBottom: height > 0 ? height + bottom : 0 }]} testID="keyboard-room">
      <NoBottomInset when={height > 0}>{children}</NoBottomInset>
    </View>
  );
}

const styles = StyleSheet.create({ room: { flex: 1, pointerEvents: 'box-none' } });
