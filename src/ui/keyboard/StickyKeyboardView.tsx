import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ClearBottom } from '@/ui/layout/ClearBottom';
import { useKeyboard } from './use-keyboard';

/** Fills its parent down to the keyboard. */
export function StickyKeyboardView({ children }: { children?: ReactNode }) {
  const { keyboardHeight } = useKeyboard();
  return (
    <View style={{ flex: 1, marginBottom: keyboardHeight }}>
      <ClearBottom when={keyboardHeight > 0}>{children}</ClearBottom>
    </View>
  );
}
