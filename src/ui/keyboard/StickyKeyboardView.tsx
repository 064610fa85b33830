import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useKeyboard } from './use-keyboard';

/** Fills its parent down to the keyboard. */
export function StickyKeyboardView({ children }: { children?: ReactNode }) {
  const { keyboardHeight } = useKeyboard();
  return <View style={{ flex: 1, marginBottom: keyboardHeight }}>{children}</View>;
}
