import type { AppleIdentity } from './apple-sign-in';

export type { AppleIdentity } from './apple-sign-in';

export const appleSignIn = {
  isSupported: false,
  signIn: (): Promise<AppleIdentity> => Promise.reject(new Error('Only iPhones sign in with Apple.')),
};
