/*
 * Signs in through `askForConsent` and returns its answer in the same shape as on the phone, with
 * a missing consent turned into the shared cancellation error.
 */
import { cancelled } from './google-failures';
import type { GoogleClient, GoogleUser } from './google-sign-in';
import { askForConsent } from './provider-consent';

export { PlayServicesMissing } from './google-failures';
export type { GoogleUser } from './google-sign-in';

/**
 * The ids go unused; the parameter keeps the phone's signature.
 */
export const googleSignInFor = (_client: GoogleClient) => ({
  async signIn(): Promise<{ user: GoogleUser; accessToken: string }> {
    const consent = await askForConsent('Google');
    if (!consent) throw cancelled();
    const { id, email, givenName, familyName, accessToken } = consent;
    return { user: { id, email, givenName, familyName }, accessToken };
  },

  async signOut(): Promise<void> {},
});
