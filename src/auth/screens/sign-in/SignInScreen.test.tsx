// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { allHeard } from '@/foundation/testing/under-way';
import { appleSignIn } from '@/platform/apple-sign-in';
import { facebookLogin } from '@/platform/facebook-login';
import { back, open, openAppAs, press, resetTestData, show, standsOn } from '@/shell/testing/open-app';
import {
  SIGN_IN_APPLE_REQUEST,
  SIGN_IN_FACEBOOK_REQUEST,
  SignInFacebookRequest,
  signInAppleRequestAction,
} from '../../actions';
import { useProviderSignIn } from '../../components/use-provider-sign-in';
import { googleSignIn } from '../../outside-logins';

beforeEach(resetTestData);
// Puts the real provider functions back, so that one test's spies and their counts do not reach
// the next.
afterEach(() => void vi.restoreAllMocks());

test('each time it comes up, the providers forget who used them last', async () => {
  await openAppAs(null);
  // The spies are set before the screen opens, so that the calls made on its arrival are counted.
  const google = vi.spyOn(googleSignIn, 'signOut');
  const facebook = vi.spyOn(facebookLogin, 'logOut');
  await open('SignIn');
  expect(google).toHaveBeenCalledTimes(1);
  await press('Login');
  await standsOn('EmailLogIn');
  // The log-in offers the providers too.
  expect(google).toHaveBeenCalledTimes(2);
  // Going back to a screen counts as coming up again, so the count rises from 2 to 3.
  await back();
  expect(google).toHaveBeenCalledTimes(3);
  expect(facebook).toHaveBeenCalledTimes(3);
});

// Each row gives the provider's answer and the requests expected from it. A cancelled or failed
// log-in must leave the store without a request.
test.each([
  ['finished', async () => ({ isCancelled: false }), [SignInFacebookRequest()]],
  ['cancelled', async () => ({ isCancelled: true }), []],
  ['failed', () => Promise.reject(new Error('no way')), []],
])('a %s Facebook log-in', async (_how, logIn, asked) => {
  vi.spyOn(facebookLogin, 'logIn').mockImplementation(logIn);
  const { sent } = await openAppAs(null);
  await open('SignIn');
  await press('Continue with Facebook');
  // The provider answers asynchronously. Without this wait, an empty list could just mean that the
  // check came too early.
  await allHeard();
  expect(sent(SIGN_IN_FACEBOOK_REQUEST)).toEqual(asked);
});

/**
 * Three parts joined by dots, as in a JWT, with the claims in the middle as base64 of their JSON.
 */
const tokenOf = (claims: object) => `e30.${btoa(JSON.stringify(claims))}.x`;
/**
 * Names default to empty strings, because a name that Apple gives as null is expected to be sent
 * as ''.
 */
const asked = (idToken: string, email: string | undefined, firstName = '', lastName = '') => [
  signInAppleRequestAction({ idToken, userInfo: { email, firstName, lastName } }),
];
const full = tokenOf({ email: 'ana@quorvel.test' });

// The iPhone's own button is not drawn here.
function AppleAlone() {
  // A hook runs only inside a component, so this one exists to call it and offer its handler on a
  // button.
  const { signInWithApple } = useProviderSignIn();
  return <button aria-label="Apple" onClick={signInWithApple} type="button" />;
}

// The address is expected from the token's claims. A readable token without one gives undefined,
// an unreadable token gives '' and is still sent, and a missing token sends nothing, even when
// there is a name.
test.each([
  ['the whole answer', full, 'Ana', 'Lane', asked(full, 'ana@quorvel.test', 'Ana', 'Lane')],
  ['no name', full, null, null, asked(full, 'ana@quorvel.test')],
  ['no address', tokenOf({}), null, null, asked(tokenOf({}), undefined)],
  ['a token that cannot be read', 'apple', null, null, asked('apple', '')],
  ['no token', null, 'Ana', 'Lane', []],
])('Apple gives %s', async (_what, identityToken, givenName, familyName, expected) => {
  vi.spyOn(appleSignIn, 'signIn').mockResolvedValue({ identityToken, givenName, familyName });
  const { sent } = await openAppAs('player');
  await show(<AppleAlone />);
  await press('Apple');
  await allHeard();
  expect(sent(SIGN_IN_APPLE_REQUEST)).toEqual(expected);
});
