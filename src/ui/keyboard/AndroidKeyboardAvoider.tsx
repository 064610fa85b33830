import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWindowInsets } from '@/platform/device-shape';
import { androidKeyboardHeight, watchAndroidKeyboard } from '@/platform/keyboard';
import { NoBottomInset } from '@/ui/layout/NoBottomInset';

/**
 * Fills a window down to Android's keyboard. An app that draws from edge to edge keeps its size when the keyboard comes, so the
 * navigator and every modal stand in one of these; screens need none.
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
