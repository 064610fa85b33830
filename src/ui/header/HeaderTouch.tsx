import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';

interface HeaderTouchProps extends Omit<PressableProps, 'style' | 'children'> {
  accessibilityLabel: string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The touch target of the header's controls: larger than what is drawn, with a ripple on Android. */
export function HeaderTouch({ children, style, ...rest }: HeaderTouchProps) {
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={{ color: ColorSet.gray7, borderless: true }}
      hitSlop={8}
      {...rest}
      style={({ pressed }) => [styles.touch, pressed && styles.pressed, style]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  touch: { justifyContent: 'center', alignItems: 'center' },
  pressed: { opacity: 0.8 },
});
