/*
 * Supplies a `look` to `OnlineButton`, which disables the button offline.
 */
import { OnlineButton, type OnlineButtonProps } from './OnlineButton';

/**
 * Both fills are the same, so being disabled does not change the colour.
 */
const look = { fill: 'stripe', disabledFill: 'stripe', pressedFill: '#3b5998', shadow: 'gray' } as const;

/** Leads to the card processor. */
export function StripeButton(props: Omit<OnlineButtonProps, 'pending'>) {
  return <OnlineButton {...props} look={look} />;
}
