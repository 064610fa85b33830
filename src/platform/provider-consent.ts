/** Whom an outside provider has named, and its token for them. */
export interface Consent {
  accessToken: string;
  id: string;
  email: string;
  givenName: string | null;
  familyName: string | null;
}

/** For the browser: the local server's page that stands in for the provider's. Null when the user cancels. */
export async function askForConsent(_provider: 'Google' | 'Facebook'): Promise<Consent | null> {
  return null;
}
