import type { ReactNode } from 'react';
import { View } from 'react-native';
import { NoBottomInset } from '@/ui/layout/NoBottomInset';
import { useKeyboard } from './use-keyboard';

/** Goes around a page with text fields, and ends where the keyboard begins. */
export function StickyKeyboardView({ children }: { children?: ReactNode }) {
  const { keyboardHeight } = useKeyboard();
  return (
    <View style={{ flex: 1, marginBottom: keyboardHeight }}>
      <NoBottomInset when={keyboardHeight > 0}>{children}</NoBottomInset>
    </View>
  );
}
