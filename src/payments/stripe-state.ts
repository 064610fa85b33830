import { encodeFields } from '@/foundation/http/query';
import { STRIPE_CLIENT_ID, STRIPE_REDIRECT_URL, STRIPE_URL } from '@/foundation/settings';
import { quietly } from '@/foundation/storage/quietly';
import { keyValueStore } from '@/platform/key-value-store';
import { secureRandomText } from '@/platform/secure-random-text';
import type { ProfileInfo } from '@/user/records';

/** Storage key of the random OAuth `state` of a payout sign-up. The card processor must send the same value back. */
export const STRIPE_STATE = 'stripe_state@quorvel';

export const checkIfStripeStateValid = async (state: string) => (await keyValueStore.get(STRIPE_STATE)) === state;

/**
 * The URL of the card processor's page for setting up a payout account. Each call stores a new `state`, which
 * invalidates the previous one.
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
