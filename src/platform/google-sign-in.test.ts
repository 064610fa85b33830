/*
 * Runs the phone's sign-in against a mocked Google library. The object under test is built once,
 * while the file loads, so its `configure` call comes before every test.
 */
import { expect, it, vi } from 'vitest';

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory needs this object.
 */
const phone = vi.hoisted(() => ({
  configure: vi.fn(),
  hasPlayServices: vi.fn(),
  signIn: vi.fn(),
  getTokens: vi.fn(),
  signOut: vi.fn(),
}));
vi.mock('@react-native-google-signin/google-signin', () => ({ GoogleSignin: phone }));

// By its file name: without that, tests get the browser's version.
const { googleSignInFor, PlayServicesMissing } =
  await vi.importActual<typeof import('./google-sign-in')>('./google-sign-in.ts');
const googleSignIn = googleSignInFor({ iosClientId: 'ios', webClientId: 'web' });

it('can sign out before anybody has signed in', async () => {
  await googleSignIn.signOut();
  expect(phone.configure).toHaveBeenCalledBefore(phone.signOut);
});

it('tells a cancelled sign-in by its message, on every system', async () => {
  phone.hasPlayServices.mockResolvedValue(true);
  phone.signIn.mockResolvedValue({ type: 'cancelled', data: null });
  await expect(googleSignIn.signIn()).rejects.toThrow('Code=-1');
});

it('shows nothing on a phone without Play services', async () => {
  // The test above has already called `signIn`; without clearing, the last expectation would count
  // that call.
  phone.signIn.mockClear();
  phone.hasPlayServices.mockRejectedValue(new Error('missing'));
  await expect(googleSignIn.signIn()).rejects.toBeInstanceOf(PlayServicesMissing);
  expect(phone.signIn).not.toHaveBeenCalled();
});
