import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication';
import { system } from './system';

export interface AppleIdentity {
  /** A JWT. */
  identityToken: string | null;
  /** Apple provides the name at the first sign-in only. */
  givenName: string | null;
  familyName: string | null;
}

export const appleSignIn = {
  /** Every iPhone that runs the app has the sign-in and its button. */
  isSupported: system === 'ios',

  /** Rejects when the user cancels. */
  async signIn(): Promise<AppleIdentity> {
    const { identityToken, fullName } = await signInAsync({
      requestedScopes: [AppleAuthenticationScope.EMAIL, AppleAuthenticationScope.FULL_NAME],
    });
    return { identityToken, givenName: fullName?.givenName ?? null, familyName: fullName?.familyName ?? null };
  },
};
