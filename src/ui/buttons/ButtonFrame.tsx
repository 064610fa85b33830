import type { ReactNode } from 'react';
import { Pressable, type StyleProp, Text, type TextStyle, type ViewStyle } from 'react-native';
import { type ColorKey, ColorSet, ShadowColorSet } from '@/foundation/colors';
import { type ButtonSize, buttonHeight, slopOf } from './button-height';

/** The props shared by all buttons built on `ButtonFrame`. */
export interface FamilyButtonProps {
  text?: string;
  /** Without it the button is as high as its content. */
  size?: ButtonSize;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** Defaults to `text`. Buttons that repeat in a list also say whom or what they are for. */
  accessibilityLabel?: string;
  accessibilityHint?: string;
}

interface ButtonFrameProps extends FamilyButtonProps {
  fill?: string;
  pressedFill: string;
  disabled?: boolean;
  /** Says to screen readers that the button's work is under way. */
  busy?: boolean;
  shadow?: keyof typeof ShadowColorSet | false;
  /** Applied over `style` while pressed, together with `pressedFill`. */
  pressedStyle?: ViewStyle;
  children: ReactNode | ((held: boolean) => ReactNode);
}

/** The base of the kit's text buttons. It has no disabled look; each button supplies its own. */
export function ButtonFrame(props: ButtonFrameProps) {
  const { text, size, onPress, disabled, busy, fill, pressedFill, shadow, style, pressedStyle, children } = props;
  const look: ViewStyle = {
    // A minimum, so that a two-line label makes the smaller sizes grow.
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
      accessibilityLabel={props.accessibilityLabel ?? text}
      accessibilityRole="button"
      aria-busy={busy}
      disabled={disabled}
      hitSlop={size && slopOf(size)}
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
