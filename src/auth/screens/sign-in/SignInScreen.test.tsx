// @vitest-environment happy-dom
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { goBack } from '@/foundation/navigation/service';
import { appleSignIn } from '@/platform/apple-sign-in';
import { facebookLogin } from '@/platform/facebook-login';
import { googleSignIn } from '@/platform/google-sign-in';
import { SignInFacebookRequest, signInAppleRequestAction } from '../../actions';
import { openScreen } from '../../components/testing/open-screen';
import { useProviderSignIn } from '../../components/use-provider-sign-in';
import SignInScreen from './SignInScreen';

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

test('each time it comes up, the providers forget who used them last', () => {
  const google = vi.spyOn(googleSignIn, 'signOut');
  const facebook = vi.spyOn(facebookLogin, 'logOut');
  openScreen(SignInScreen, { routes: ['EmailLogIn'] });
  fireEvent.click(screen.getByRole('button', { name: 'Login' }));
  expect(google).toHaveBeenCalledTimes(1);
  act(goBack);
  expect(google).toHaveBeenCalledTimes(2);
  expect(facebook).toHaveBeenCalledTimes(2);
});

test.each([
  ['finished', async () => ({ isCancelled: false }), [SignInFacebookRequest()]],
  ['cancelled', async () => ({ isCancelled: true }), []],
  ['failed', () => Promise.reject(new Error('no way')), []],
])('a %s Facebook log-in', async (_how, logIn, asked) => {
  vi.spyOn(facebookLogin, 'logIn').mockImplementation(logIn);
  const { sent } = openScreen(SignInScreen);
  await act(async () => fireEvent.click(screen.getByText('Continue with Facebook')));
  expect(sent).toEqual(asked);
});

const tokenOf = (claims: object) => `e30.${btoa(JSON.stringify(claims))}.x`;
const asked = (idToken: string, email: string | undefined, firstName = '', lastName = '') => [
  signInAppleRequestAction({ idToken, userInfo: { email, firstName, lastName } }),
];
const full = tokenOf({ email: 'ana@quorvel.test' });

// The iPhone's own button is not drawn here.
function AppleAlone() {
  const { signInWithApple } = useProviderSignIn();
  return <button onClick={signInWithApple} type="button" />;
}

test.each([
  ['the whole answer', full, 'Ana', 'Lane', asked(full, 'ana@quorvel.test', 'Ana', 'Lane')],
  ['no name', full, null, null, asked(full, 'ana@quorvel.test')],
  ['no address', tokenOf({}), null, null, asked(tokenOf({}), undefined)],
  ['a token that cannot be read', 'apple', null, null, asked('apple', '')],
  ['no token', null, 'Ana', 'Lane', []],
])('Apple gives %s', async (_what, identityToken, givenName, familyName, expected) => {
  vi.spyOn(appleSignIn, 'signIn').mockResolvedValue({ identityToken, givenName, familyName });
  const { sent } = openScreen(AppleAlone);
  await act(async () => fireEvent.click(screen.getByRole('button')));
  expect(sent).toEqual(expected);
});
