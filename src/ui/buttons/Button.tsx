import type { ReactNode } from 'react';
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { LoadingAnimation } from '@/ui/loading/LoadingAnimation';
import { TextBody } from '@/ui/text/texts';
import { type ButtonSize, buttonHeight } from './button-height';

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
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
}

/** A full-width button in any of the app's colours. It doesn't watch the network. */
export function Button(props: ButtonProps) {
  const { size = 'medium', backgroundColor = 'primary8', borderColor, text, textColor = 'gray2' } = props;
  const { children, rightIcon, disabled, pending, onPress, style, accessibilityLabel = text, testID } = props;
  const look: ViewStyle = {
    width: '100%',
    height: buttonHeight[size],
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 4,
    borderWidth: borderColor ? 1 : 0,
    borderColor: borderColor && ColorSet[borderColor],
    backgroundColor: ColorSet[backgroundColor],
  };
  return (
    <TouchableOpacity
      activeOpacity={0.7}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      aria-busy={pending}
      disabled={disabled}
      onPress={onPress}
      style={[look, disabled && { opacity: 0.5 }, style]}
      testID={testID}
    >
      {pending ? (
        <LoadingAnimation color={textColor} width={36} />
      ) : (
        <>
          {children}
          {text ? (
            <TextBody color={textColor} numberOfLines={1} weight={2}>
              {text}
            </TextBody>
          ) : null}
          {rightIcon}
        </>
      )}
    </TouchableOpacity>
  );
}
