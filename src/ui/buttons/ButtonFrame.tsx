import type { ReactNode } from 'react';
import { Pressable, type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native';
import { type ColorKey, ColorSet, ShadowColorSet } from '@/foundation/colors';
import { type ButtonSize, buttonHeight } from './button-height';

/** What every button of the family takes. */
export interface FamilyButtonProps {
  text?: string;
  /** Without it the button is as high as its content. */
  size?: ButtonSize;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityHint?: string;
}

interface ButtonFrameProps extends FamilyButtonProps {
  fill?: string;
  pressedFill: string;
  disabled?: boolean;
  /** Says to screen readers that the button's work is under way. */
  busy?: boolean;
  shadow?: keyof typeof ShadowColorSet | false;
  /** Laid over `style` while the button is held down, as is `pressedFill`. */
  pressedStyle?: ViewStyle;
  children: ReactNode | ((held: boolean) => ReactNode);
}

/** The frame that all buttons of the family share. It doesn't dim by itself: each member says how it looks disabled. */
export function ButtonFrame(props: ButtonFrameProps) {
  const { text, size, onPress, disabled, busy, fill, pressedFill, shadow, style, pressedStyle, children } = props;
  const look: ViewStyle = {
    // A label of two lines makes the lower sizes grow.
    minHeight: size && buttonHeight[size],
    borderRadius: 4,
    justifyContent: 'center',
    alignItems: 'center',
    paddingHorizontal: 4,
    paddingVertical: 2,
    boxShadow: shadow ? `0px 4px 8px ${ShadowColorSet[shadow]}` : undefined,
  };
  return (
    <Pressable
      accessibilityHint={props.accessibilityHint}
      accessibilityLabel={text}
      accessibilityRole="button"
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        look,
        { backgroundColor: fill },
        style,
        pressed && [{ backgroundColor: pressedFill }, pressedStyle],
      ]}
      testID={props.testID}
    >
      {({ pressed }) => (typeof children === 'function' ? children(pressed) : children)}
    </Pressable>
  );
}

interface ButtonLabelProps {
  text?: string;
  color: ColorKey;
  fontSize?: number;
  style?: TextStyle;
}

/** A label that is too long for its line takes a second one. */
export function ButtonLabel({ text, color, fontSize = 14, style }: ButtonLabelProps) {
  const look: TextStyle = {
    flexShrink: 1,
    fontSize,
    lineHeight: fontSize + 2,
    letterSpacing: -0.3,
    color: ColorSet[color],
    textAlign: 'center',
  };
  return (
    <Text numberOfLines={2} style={[look, style]}>
      {text}
    </Text>
  );
}
