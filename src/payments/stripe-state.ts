import { encodeFields } from '@/foundation/http/query';
import { STRIPE_CLIENT_ID, STRIPE_REDIRECT_URL, STRIPE_URL } from '@/foundation/settings';
import { quietly } from '@/foundation/storage/quietly';
import { keyValueStore } from '@/platform/key-value-store';
import { secureRandomText } from '@/platform/secure-random-text';
import type { ProfileInfo } from '@/user/records';

/** Holds the random text that was sent to the card processor with the payout account's sign-up; it must come back the same. */
export const STRIPE_STATE = 'stripe_state@quorvel';

export const checkIfStripeStateValid = async (state: string) => (await keyValueStore.get(STRIPE_STATE)) === state;

/**
 * The card processor's page on which an organiser sets up a payout account. Each address carries a new state, which counts
 * from now on in place of the one before.
 */
export function generateStripeURL({ firstName, lastName, email }: ProfileInfo): string {
  const state = secureRandomText();
  quietly(keyValueStore.set(STRIPE_STATE, state));
  const query = encodeFields({
    client_id: STRIPE_CLIENT_ID,
    state,
    redirect_uri: STRIPE_REDIRECT_URL,
    stripe_user: {
      first_name: firstName || undefined,
      last_name: lastName || undefined,
      email: email || undefined,
    },
    suggested_capabilities: ['card_payments'],
  });
  return `${STRIPE_URL}/express/oauth/authorize?${query}`;
}
