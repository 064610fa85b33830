import { createContext, type ReactNode, useContext } from 'react';
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';

/** Hides the picker that a row stands in. What is handed over runs once the picker has gone from the screen. */
export const ClosePicker = createContext<((afterHide?: () => void) => void) | undefined>(undefined);

export interface PickerRowProps extends Omit<PressableProps, 'onPress' | 'style' | 'children'> {
  children: ReactNode;
  onPress?: () => void;
  /** Has `onPress` wait until the picker has gone. Needed to open a modal or system UI, which iOS never shows beside one. */
  closesFirst?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The frame of all rows of a picker: a press does the row's work and hides the picker. */
export function PickerRow({ children, onPress, closesFirst, style, ...rest }: PickerRowProps) {
  const close = useContext(ClosePicker);
  return (
    <Pressable
      accessibilityRole="button"
      {...rest}
      onPress={() => {
        if (!closesFirst) onPress?.();
        close?.(closesFirst ? onPress : undefined);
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
