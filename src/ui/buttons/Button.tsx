import type { ReactNode } from 'react';
import { type StyleProp, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { LoadingAnimation } from '@/ui/loading/LoadingAnimation';
import { TextBody } from '@/ui/text/texts';
import { type ButtonSize, buttonHeight, slopOf } from './button-height';

export interface ButtonProps {
  size?: ButtonSize;
  backgroundColor?: ColorKey;
  borderColor?: ColorKey;
  text?: string;
  textColor?: ColorKey;
  /** Stands before the label. */
  children?: ReactNode;
  rightIcon?: ReactNode;
  disabled?: boolean;
  /** The button can still be pressed meanwhile, unless `disabled` is set too. */
  pending?: boolean;
  onPress?: () => void;
  /** Only looks like a button: a text, which leaves presses to the card that it lies on. */
  isLabel?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
}

/** A full-width button in any of the app's colours. It doesn't watch the network. */
export function Button(props: ButtonProps) {
  const { size = 'medium', backgroundColor = 'primary8', borderColor, text, textColor = 'gray2' } = props;
  const { children, rightIcon, disabled, pending, onPress, isLabel, style, accessibilityLabel = text, testID } = props;
  const look: ViewStyle = {
    width: '100%',
    // A minimum, so that a large text makes it grow.
    minHeight: buttonHeight[size],
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 4,
    borderWidth: borderColor ? 1 : 0,
    borderColor: borderColor && ColorSet[borderColor],
    backgroundColor: ColorSet[backgroundColor],
  };
  const content = pending ? (
    <LoadingAnimation color={textColor} width={36} />
  ) : (
    <>
      {children}
      {text ? (
        <TextBody color={textColor} numberOfLines={2} style={{ flexShrink: 1 }} textAlign="center" weight={2}>
          {text}
        </TextBody>
      ) : null}
      {rightIcon}
    </>
  );
  if (isLabel) {
    return (
      <View style={[look, style]} testID={testID}>
        {content}
      </View>
    );
  }
  return (
    <TouchableOpacity
      activeOpacity={0.7}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      aria-busy={pending}
      disabled={disabled}
      hitSlop={slopOf(size)}
      onPress={onPress}
      style={[look, disabled && { opacity: 0.5 }, style]}
      testID={testID}
    >
      {content}
    </TouchableOpacity>
  );
}
