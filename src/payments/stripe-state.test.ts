import { expect, test } from 'vitest';
import { STRIPE_REDIRECT_URL, STRIPE_URL } from '@/foundation/settings';
import { keyValueStore } from '@/platform/key-value-store';
import type { ProfileInfo } from '@/user/records';
import { generateStripeURL, STRIPE_STATE } from './stripe-state';

const maya = { firstName: 'Maya', lastName: '', email: "m'a@quorvel.test" } as ProfileInfo;

test('the sign-up address names the user, the way back and a new state each time', async () => {
  const [first, second] = [generateStripeURL(maya), generateStripeURL(maya)];
  const state = await keyValueStore.get(STRIPE_STATE);
  expect(state).toMatch(/^[a-z\d]{10,12}$/);
  expect(first).not.toContain(state);
  expect(second).toBe(
    `${STRIPE_URL}/express/oauth/authorize?client_id=quorvel-app&state=${state}` +
      `&redirect_uri=${encodeURIComponent(STRIPE_REDIRECT_URL)}&stripe_user%5Bfirst_name%5D=Maya` +
      '&stripe_user%5Bemail%5D=m%27a%40quorvel.test&suggested_capabilities%5B0%5D=card_payments',
  );
});
