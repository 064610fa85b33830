import type { FacebookToken } from './facebook-login';
import { askForConsent } from './provider-consent';

export type { FacebookToken } from './facebook-login';

let current: FacebookToken | null = null;

export const facebookLogin = {
  async logIn(_permissions: string[]): Promise<{ isCancelled: boolean }> {
    const consent = await askForConsent('Facebook');
    if (consent) current = { accessToken: consent.accessToken, userID: consent.id };
    return { isCancelled: !consent };
  },

  currentToken: async (): Promise<FacebookToken | null> => current,

  logOut(): void {
    current = null;
  },
};
