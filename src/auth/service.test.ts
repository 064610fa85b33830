/*
 * Checks what `AuthService` sends to the identity server and the app's own API, and how it deals
 * with the answers. Requests go to a local recorder, which keeps each call and replies with
 * whatever `server.answer` returns. The outside logins are mocked at the device's edge, so the
 * service's own code and the HTTP clients run for real. Each test starts with no stored tokens, an
 * empty call list and a successful token answer, and overrides just what it needs.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { RequestFailure } from '@/foundation/http/failure';
import { cacheAuthAsync, clearAuthTokens, getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { until } from '@/foundation/testing/until';
import { facebookLogin } from '@/platform/facebook-login';
import { PlayServicesMissing } from '@/platform/google-sign-in';
import * as location from '@/platform/location';
import { googleSignIn } from './outside-logins';
import { AuthService } from './service';

/**
 * `vi.hoisted` runs before the static imports, so the recorder and its settings are in place when
 * the service's modules load. That is also why the recorder is imported dynamically here. The
 * client id has a colon on purpose: it shows whether the id is encoded.
 */
const server = await vi.hoisted(async () =>
  (await import('@/foundation/http/testing/recorder')).startRecorder({
    EXPO_PUBLIC_IDENTITYSERVER_CLIENT_ID: 'a:b',
    EXPO_PUBLIC_IDENTITYSERVER_CLIENT_SECRET: 'hush',
    EXPO_PUBLIC_IDENTITYSERVER_CLIENT_SCOPE: 'api offline_access',
  }),
);
afterAll(server.stop);

const googleUser = { id: 'g1', email: 'kim@example.com', givenName: 'Kim', familyName: null };
const tokens = { access_token: 'new', refresh_token: 'r+', token_type: 'Bearer', expires_in: 3600 };

// The mocks are set again before each test, because some tests replace them with failures or null.
beforeEach(async () => {
  await clearAuthTokens();
  // Empties the recorder's own array in place, after the clearing above.
  server.calls.length = 0;
  server.answer = () => ({ body: tokens });
  vi.spyOn(googleSignIn, 'signIn').mockResolvedValue({ user: googleUser, accessToken: 'g&t' });
  vi.spyOn(facebookLogin, 'currentToken').mockResolvedValue({ userID: 'f1', accessToken: 'ft' });
});

/**
 * The expected bodies are written out as encoded text, so both the order of the fields and the
 * escaping count: "a:b" becomes "a%3Ab".
 */
const client = 'client_id=a%3Ab&client_secret=hush&grant_type=';
const scope = '&scope=api%20offline_access';
const unnamed = { firstName: '', lastName: '' };

// The values contain & and @ to show that they are escaped. A bare & in "p&w" would end the
// password field and start another.
test.each([
  ['a password', () => AuthService.signInAsyncROPC('a@b.c', 'p&w'), `password${scope}&username=a%40b.c&password=p%26w`],
  [
    'Google',
    AuthService.signInAsyncGoogle,
    `external${scope}&provider=Google&external_token=g%26t&email=kim%40example.com`,
  ],
  ['Facebook', AuthService.signInAsyncFacebook, `external${scope}&provider=Facebook&external_token=ft&email=`],
  ['Apple', () => AuthService.signInAsyncApple('at', unnamed), `external${scope}&provider=Apple&external_token=at`],
])('a sign-in with %s sends the fields of its grant', async (_with, signIn, fields) => {
  await signIn();
  expect(server.lines()).toEqual(['POST /identity-server/connect/token']);
  expect(server.calls[0]?.body).toBe(client + fields);
});

test('a Google sign-in also sends the address', async () => {
  const { authState } = await AuthService.signInAsyncGoogle();
  // The token answer has no address, so the service must add the one from the Google user.
  expect(authState).toEqual({ ...tokens, email: googleUser.email });
});

test.each([
  ['a phone without Play services', () => new PlayServicesMissing(), 'no google play service in device'],
  ['a cancelled chooser', () => new Error('Error Code=-1 "cancel"'), 'google sign in cancel'],
  ['anything else', () => new Error('offline'), 'no user informaion from OAuth provider'],
])('Google: %s has a text of its own', async (_what, failure, text) => {
  // `connectAsyncGoogle` is used here, but the Google sign-in gets its user through the same
  // `googleOAuthAsync`.
  vi.mocked(googleSignIn.signIn).mockRejectedValue(failure());
  await expect(AuthService.connectAsyncGoogle()).rejects.toThrow(text);
  // The failure comes before any request, so no half-made link can reach the server.
  expect(server.calls).toEqual([]);
});

test('without a Facebook log-in nothing is sent', async () => {
  vi.mocked(facebookLogin.currentToken).mockResolvedValue(null);
  await expect(AuthService.signInAsyncFacebook()).rejects.toThrow('no user informaion from OAuth provider');
  expect(server.calls).toEqual([]);
});

test('a failed sign-in leaves the password and the secret out of its error', async () => {
  server.answer = () => ({ status: 400, body: { error: 'invalid_grant' } });
  // Turns the rejection into a value, so that the error itself can be examined.
  const failure = await AuthService.signInAsyncROPC('a@b.c', 'quorvel1').catch((error) => error);
  expect(failure).toBeInstanceOf(RequestFailure);
  // Serialising the error also covers nested fields, such as a request body kept for reporting.
  expect(JSON.stringify(failure)).not.toMatch(/quorvel1|hush/);
});

test('an account call renews an expired token first', async () => {
  // A lifetime of -1 seconds makes the token expired as soon as it is stored.
  await cacheAuthAsync({ ...tokens, access_token: 'old', refresh_token: 'r', expires_in: -1 });
  await AuthService.changeAsyncPassword('', 'secret12');
  expect(server.lines()).toEqual(['POST /identity-server/connect/token', 'POST /identity-server/profile/setPassword']);
  // The second call must carry the renewed token, not "old". The empty old password must be in the
  // body as well, because leaving the field out means something else to the endpoint.
  expect(server.calls[1]).toMatchObject({
    headers: { authorization: 'Bearer new' },
    body: '{"oldPassword":"","newPassword":"secret12"}',
  });
});

test('a linked login comes with its proof', async () => {
  await AuthService.connectAsyncFacebook();
  // The user id alone would not prove ownership, so the provider's token "ft" goes along with
  // "f1".
  expect(server.calls[0]?.body).toBe(
    '{"loginProvider":"Facebook","providerKey":"f1","providerDisplayName":"Facebook","externalToken":"ft"}',
  );
});

test('a sign-out revokes the refresh token, and leaves the session that the phone holds by now', async () => {
  await cacheAuthAsync(tokens);
  // The revoked token differs from the stored "r+", which shows that the argument is used and the
  // stored session is left alone.
  await AuthService.signOutAsync('last+');
  expect(await getCachedAuthTokenAsync()).toBe('new');
  // The id is encoded before it is joined to the secret. With a bare "a:b", the first colon would
  // split the pair in the wrong place. The + of the token must become %2B, since a form reads a
  // plain + as a space.
  expect(server.calls[0]).toMatchObject({
    url: '/identity-server/connect/revocation',
    headers: { authorization: `Basic ${btoa('a%3Ab:hush')}` },
    body: 'token=last%2B&token_type_hint=refresh_token',
  });
});

/**
 * The locality comes second in the list, so the city has to be found by its type and not by its
 * position.
 */
const town = {
  place_id: 'p',
  formatted_address: 'Pasadena, CA, USA',
  geometry: { location: { lat: 34.1, lng: -118.1 } },
  address_components: [
    { types: ['country'], long_name: 'United States' },
    { types: ['locality'], long_name: 'Pasadena' },
  ],
};
/**
 * Slightly off the town's own coordinates, so the expected 34.1 shows that the log holds the
 * town's latitude and not the device's 34.15.
 */
const somewhere = () => Promise.resolve({ latitude: 34.15, longitude: -118.14 });
const refused = () => Promise.reject(new Error('refused'));

// `toMatchObject` compares just the fields named in each row, so the rows list what sets their
// case apart.
test.each([
  ['the town', somewhere, [town], { city: 'Pasadena', latitude: 34.1, zipCode: '', placeId: 'p' }],
  ['no place where there is no town', somewhere, [], { city: '', latitude: 0, placeId: 'ChIJE9on3F3HwoAR9AhGJW_fL-I' }],
  ['no place when the position stays hidden', refused, [town], { address: '', longitude: 0 }],
])('the log of a sign-in holds %s', async (_what, position, results, expected) => {
  vi.spyOn(location, 'getPosition').mockImplementation(position);
  // The same answer serves each request, both the place lookup and the log.
  server.answer = () => ({ body: { results } });
  // Not awaited: the log is written in the background, so the test polls until its request
  // arrives.
  AuthService.userLog();
  // Picks the log out by its path, as the place lookup can be among the recorded calls.
  const isLog = ({ url }: { url: string }) => url === '/api/v1.1/users/login';
  await until(() => expect(server.calls.some(isLog)).toBe(true));
  expect(JSON.parse(server.calls.find(isLog)?.body ?? '')).toMatchObject({
    location: expected,
    platform: 2,
    application: 'App',
  });
});
