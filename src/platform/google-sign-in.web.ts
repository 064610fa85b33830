import type { GoogleUser } from './google-sign-in';
import { askForConsent } from './provider-consent';

export type { GoogleUser } from './google-sign-in';
export { PlayServicesMissing } from './play-services';

export const googleSignIn = {
  configure(_settings: { iosClientId: string; webClientId: string }): void {},

  async signIn(): Promise<{ user: GoogleUser; accessToken: string }> {
    const consent = await askForConsent('Google');
    if (!consent) throw new Error('The sign-in was cancelled. Code=-1');
    const { id, email, givenName, familyName, accessToken } = consent;
    return { user: { id, email, givenName, familyName }, accessToken };
  },

  async signOut(): Promise<void> {},
};
