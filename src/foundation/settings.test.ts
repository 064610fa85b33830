/*
 * Loads the settings afresh for a chosen environment and system, and checks the values that come
 * out. Settings are computed once at load, so each case goes through `settingsOf`, which prepares
 * the environment and the mock before it imports. `afterEach` takes both back.
 */
import { afterEach, expect, test, vi } from 'vitest';

/** The settings of a build that sets nothing but these. */
async function settingsOf(build: Record<string, string>, system = 'other') {
  // Clears what the shell or an env file may have set, so that a case sees only its own values.
  for (const name of Object.keys(process.env)) if (name.startsWith('EXPO_PUBLIC_')) vi.stubEnv(name, undefined);
  for (const [name, value] of Object.entries(build)) vi.stubEnv(`EXPO_PUBLIC_${name}`, value);
  // Without this, a second call in the same test would get the cached module with the values of
  // the first.
  vi.resetModules();
  vi.doMock('@/platform/system', () => ({ system }));
  return import('./settings');
}

afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
  vi.doUnmock('@/platform/system');
  vi.resetModules();
});

const sites = { WEB_URL_INTERNAL: 'https://in.example', WEB_URL_PRODUCTION: 'https://example.com' };

// "preview" has no entry in `WEB_URLS`, so its site is that of production, while its keys still
// say "preview".
test.each([
  [{ STAGE: 'internal' }, 'https://in.example', 'AUTH_TOKEN@QUORVEL-internal'],
  [{ STAGE: 'preview' }, 'https://example.com', 'AUTH_TOKEN@QUORVEL-preview'],
  [{}, 'https://example.com', 'AUTH_TOKEN@QUORVEL-production'],
])('the stage %o picks the web site and the keys of the storage', async (build, site, key) => {
  const { getWebURL } = await settingsOf({ ...sites, ...build });
  expect(getWebURL()).toBe(site);
  // Imported without another reset, so `keys.ts` sees the settings just loaded.
  expect((await import('./storage/keys')).AUTH_TOKEN).toBe(key);
});

test('each system has its own key of the map service', async () => {
  const keys = { GOOGLE_MAP_API_KEY_IOS: 'apple', GOOGLE_MAP_API_KEY_AOS: 'robot' };
  expect((await settingsOf(keys, 'ios')).GOOGLE_MAP_API_KEY).toBe('apple');
  expect((await settingsOf(keys, 'android')).GOOGLE_MAP_API_KEY).toBe('robot');
});

test('an address that is left out leads to the server that the page came from, on phones to the local one', async () => {
  vi.stubGlobal('location', { origin: 'http://page:8080' });
  expect((await settingsOf({})).IDENTITYSERVER_URL).toBe('http://page:8080/identity-server');
  expect((await settingsOf({}, 'ios')).IDENTITYSERVER_URL).toBe('http://localhost:3000/identity-server');
  const { API_URL, IMAGE_URL } = await settingsOf({ API_URL: 'https://api.example', IMAGE_URL: 'https://pic.example' });
  expect([API_URL, IMAGE_URL]).toEqual(['https://api.example', 'https://pic.example']);
});
