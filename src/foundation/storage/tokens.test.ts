/*
 * Checks how session tokens are stored, renewed, expired and cleared. Each test signs in through
 * `cacheAuthAsync`, may then renew with `keepRenewed` or sign out with `clearAuthTokens`, and
 * looks at what the getters or the stores hold. Spies on the two stores play failing or
 * interrupted storage. The token module keeps its copy in memory and its session number from test
 * to test, so the hooks reset clock, spies and tokens.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { keyValueStore } from '@/platform/key-value-store';
import { secretStore } from '@/platform/secret-store';
import { AUTH_TOKEN, EXPIRED_AT, REFRESH_TOKEN } from './keys';
import { setRedirectRoute } from './redirect-route';
import {
  cacheAuthAsync,
  checkIfTokenExpired,
  clearAuthTokens,
  getAccessToken,
  getCachedAuthTokenAsync,
  getCachedRefreshTokenAsync,
  getCachedTokenTypeAsync,
  getSessionNumber,
  getTokens,
  keepRenewed,
  saveAccessToken,
} from './tokens';

const NOW = Date.UTC(2026, 4, 1);
const tokens = async () => [
  await getCachedAuthTokenAsync(),
  await getCachedRefreshTokenAsync(),
  await getCachedTokenTypeAsync(),
];

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOW });
  await clearAuthTokens();
});
afterEach(() => {
  vi.useRealTimers();
  // A spy left in place, such as one whose `remove` rejects, would break the `clearAuthTokens`
  // before the next test.
  vi.restoreAllMocks();
});

test.each([3600, '3600'])('a token that lives for %o seconds expires after them', async (expires_in) => {
  // Nothing is stored yet, and `Number(null)` is 0, which lies before NOW.
  expect(await checkIfTokenExpired()).toBe(true);
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r', token_type: 'Bearer', expires_in });
  expect(await keyValueStore.get(EXPIRED_AT)).toBe(String(NOW + 3_600_000));

  // The comparison is strict: at exactly NOW + 3,600,000 the token still holds, one millisecond
  // later it does not.
  vi.setSystemTime(NOW + 3_600_000);
  expect(await checkIfTokenExpired()).toBe(false);
  vi.setSystemTime(NOW + 3_600_001);
  expect(await checkIfTokenExpired()).toBe(true);
});

test('a storage that cannot be read counts as an expired token', async () => {
  await cacheAuthAsync({ access_token: 'a', expires_in: 3600 });
  vi.spyOn(keyValueStore, 'get').mockRejectedValue(new Error('broken'));
  expect(await checkIfTokenExpired()).toBe(true);
});

test('a short reply keeps the refresh token, an empty one is refused', async () => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r', token_type: 'Mac' });
  // Without `expires_in` the stored expiry is "NaN", which compares as less than no number, so the
  // token counts as valid.
  expect(await checkIfTokenExpired()).toBe(false);
  await keepRenewed({ access_token: 'b' });
  // The refusal comes before anything is stored, so 'b' stays. 'Mac' gave way to the default
  // 'Bearer' in the renewal above, which named no type.
  await expect(keepRenewed(JSON.parse('{}'))).rejects.toThrow('access token');
  expect(await tokens()).toEqual(['b', 'r', 'Bearer']);
});

test('a phone that cannot store new tokens keeps them while the app runs', async () => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r' });
  vi.spyOn(keyValueStore, 'set').mockRejectedValue(new Error('The quota has been exceeded.'));
  await keepRenewed({ access_token: 'b', refresh_token: 's', expires_in: 3600 });
  expect(await tokens()).toEqual(['b', 's', 'Bearer']);
  expect(await checkIfTokenExpired()).toBe(false);

  vi.restoreAllMocks();
  // 's' comes from the copy in memory. This write succeeds, so it reaches the secret store and the
  // copy is dropped.
  await keepRenewed({ access_token: 'c' });
  expect(await tokens()).toEqual(['c', 's', 'Bearer']);
  expect(await secretStore.get(REFRESH_TOKEN)).toBe('s');
});

test('a key store that has lost its key keeps nobody from signing in', async () => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r' });
  for (const act of ['get', 'set', 'remove'] as const)
    vi.spyOn(secretStore, act).mockRejectedValue(new Error('The key is gone.'));
  // The unreadable old token counts as none. The first write then fails, so all four parts stay in
  // memory.
  await cacheAuthAsync({ access_token: 'b', refresh_token: 's', expires_in: 3600 });
  expect(await tokens()).toEqual(['b', 's', 'Bearer']);
  expect(await checkIfTokenExpired()).toBe(false);
});

test('an app that is ended while it stores new tokens can renew them at the next start', async () => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r' });
  const set = vi.spyOn(secretStore, 'set');
  const remove = vi.spyOn(secretStore, 'remove');
  await keepRenewed({ access_token: 'b', refresh_token: 's' });
  await clearAuthTokens();
  expect(set.mock.calls[0]?.[0]).toBe(REFRESH_TOKEN);
  // What is left of a sign-out that is cut short opens nothing.
  expect(remove.mock.calls[0]?.[0]).toBe(AUTH_TOKEN);
});

test.each(['works', 'fails'])('a session ends in the moment of a sign-out whose storage %s', async (how) => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r', expires_in: 60 });
  if (how === 'fails') vi.spyOn(secretStore, 'remove').mockRejectedValue(new Error('broken'));
  expect(await getTokens()).toEqual({ access: 'a', refresh: 'r', type: 'Bearer', expiresAt: String(NOW + 60_000) });
  // Not awaited: the session ends before the first removal, and the reads below get the empty set
  // in memory. If a removal fails, that set stays.
  clearAuthTokens().catch(() => {});
  expect(await tokens()).toEqual([null, null, null]);
});

test('a sign-out while renewed tokens are being stored leaves none of them', async () => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r' });
  // The first write, that of 's', runs a whole sign-out instead. The session number has then
  // changed, so `store` stops before it writes 'b'.
  vi.spyOn(secretStore, 'set').mockImplementationOnce(clearAuthTokens);
  await keepRenewed({ access_token: 'b', refresh_token: 's' });
  expect(await tokens()).toEqual([null, null, null]);
});

test('a sign-in without a sign-out before it ends the stored session, and takes nothing from it', async () => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r' });
  const first = getSessionNumber();
  // 'a' is found in storage, so its session is cleared first. Unlike a renewal, a sign-in does not
  // carry 'r' over.
  await cacheAuthAsync({ access_token: 'b' });
  expect(await tokens()).toEqual(['b', null, 'Bearer']);
  expect(getSessionNumber()).not.toBe(first);
});

test('clearing the tokens leaves everything else', async () => {
  await cacheAuthAsync({ access_token: 'a', refresh_token: 'r' });
  await saveAccessToken('facebook');
  await setRedirectRoute('Main-{}');
  const others = (await keyValueStore.keys()).filter((key) => !/^(AUTH|REFRESH|TOKEN|EXPIRED)/.test(key));
  await clearAuthTokens();

  expect(await tokens()).toEqual([null, null, null]);
  expect(await getAccessToken()).toBe('facebook');
  expect(await keyValueStore.keys()).toEqual(others);
});
