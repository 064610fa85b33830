/*
 * Supplies the secondary colours to `OnlineButton`, which turns the button off when offline or
 * pending.
 */
import { ColorSet } from '@/foundation/colors';
import { OnlineButton, type OnlineButtonProps } from './OnlineButton';

const look = {
  fill: 'secondary9',
  disabledFill: 'secondary8',
  pressedFill: ColorSet.primary7,
  shadow: 'primary',
} as const;

/**
 * The `testID` stands before the spread, so a caller may replace it.
 */
export function SecondaryButton(props: OnlineButtonProps) {
  return <OnlineButton testID="test-secondary-button-wrapper" {...props} look={look} />;
}
