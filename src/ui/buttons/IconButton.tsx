/*
 * Draws a gray button from an optional icon node and an optional text, and passes presses straight
 * to the caller. The text doubles as the accessible name unless another is given.
 */
import type { ReactNode } from 'react';
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextBody } from '@/ui/text/texts';
import { buttonHeight, slopOf } from './button-height';

export interface IconButtonProps {
  icon?: ReactNode;
  text?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Needed where there is no `text`. */
  accessibilityLabel?: string;
}

/** A compact gray full-width button. */
export function IconButton({ icon, text, onPress, style, accessibilityLabel = text }: IconButtonProps) {
  const look: ViewStyle = {
    width: '100%',
    minHeight: buttonHeight.medium,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: 4,
    borderRadius: 4,
    backgroundColor: ColorSet.gray8,
  };
  // The medium height of 32 gets a slop of (44 - 32) / 2 = 6 above and below, so 44 takes presses.
  // A taller `style` leaves that slop at 6. An empty `text` draws no label.
  return (
    <TouchableOpacity
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      hitSlop={slopOf('medium')}
      onPress={onPress}
      style={[look, style]}
    >
      {icon}
      {text ? (
        <TextBody size={1} weight={1}>
          {text}
        </TextBody>
      ) : null}
    </TouchableOpacity>
  );
}
