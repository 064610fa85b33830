/*
 * Supplies the gray colours to `OnlineButton`, which handles the offline, disabled and pending
 * states.
 */
import { ColorSet } from '@/foundation/colors';
import { OnlineButton, type OnlineButtonProps } from './OnlineButton';

const look = { fill: 'gray2', disabledFill: 'gray6', pressedFill: ColorSet.gray3, shadow: 'gray' } as const;

/**
 * `look` follows the spread, so props cannot replace it, while a caller's `testID` can.
 */
export function GrayButton(props: OnlineButtonProps) {
  return <OnlineButton testID="test-gray-button-wrapper" {...props} look={look} />;
}
