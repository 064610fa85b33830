import { keyValueStore } from '@/platform/key-value-store';

/** Holds the random text that was sent to the card processor with the payout account's sign-up; it must come back the same. */
export const STRIPE_STATE = 'stripe_state@quorvel';

export const checkIfStripeStateValid = async (state: string) => (await keyValueStore.get(STRIPE_STATE)) === state;
