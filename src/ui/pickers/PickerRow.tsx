import { createContext, type ReactNode, useContext } from 'react';
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';

/** Hides the picker that a row stands in. */
export const ClosePicker = createContext<(() => void) | undefined>(undefined);

export interface PickerRowProps extends Omit<PressableProps, 'onPress' | 'style' | 'children'> {
  children: ReactNode;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The frame of all rows of a picker: a press does the row's work, then hides the picker. */
export function PickerRow({ children, onPress, style, ...rest }: PickerRowProps) {
  const close = useContext(ClosePicker);
  return (
    <Pressable
      accessibilityRole="button"
      {...rest}
      onPress={() => {
        onPress?.();
        close?.();
      }}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, style]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', minHeight: 56, paddingHorizontal: 16 },
  pressed: { backgroundColor: ColorSet.gray8 },
});
