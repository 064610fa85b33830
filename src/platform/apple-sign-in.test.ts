import { expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({ signInAsync: vi.fn() }));
vi.mock('expo-apple-authentication', () => ({ ...phone, AppleAuthenticationScope: {} }));

// By its file name: without that, tests get the browser's version.
const { appleSignIn } = await vi.importActual<typeof import('./apple-sign-in')>('./apple-sign-in.ts');

it('knows the name that Apple tells only once, but not for somebody else', async () => {
  const signIn = async (user: string, givenName: string | null, familyName: string | null) => {
    phone.signInAsync.mockResolvedValue({ user, identityToken: 'token', fullName: { givenName, familyName } });
    const told = await appleSignIn.signIn();
    return [told.givenName, told.familyName];
  };
  expect(await signIn('ana', 'Ana', 'Lane')).toEqual(['Ana', 'Lane']);
  expect(await signIn('ben', null, null)).toEqual([null, null]);
  expect(await signIn('ana', null, null)).toEqual(['Ana', 'Lane']);
});
