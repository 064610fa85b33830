import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { cancelled, PlayServicesMissing } from './google-failures';

export { PlayServicesMissing } from './google-failures';

export interface GoogleUser {
  id: string;
  email: string;
  givenName: string | null;
  familyName: string | null;
}

/** The ids under which Google knows the app. */
export interface GoogleClient {
  iosClientId: string;
  webClientId: string;
}

/** The sign-in with Google. The library refuses every call, also the sign-out, until it knows the client. */
export function googleSignInFor({ iosClientId, webClientId }: GoogleClient) {
  GoogleSignin.configure({ iosClientId, webClientId, offlineAccess: false });
  return {
    /** Rejects with `PlayServicesMissing` before anything is shown, and when the user cancels with "Code=-1" in the message. */
    async signIn(): Promise<{ user: GoogleUser; accessToken: string }> {
      await GoogleSignin.hasPlayServices().catch((cause) => {
        throw new PlayServicesMissing('Google Play services are missing.', { cause });
      });
      const answer = await GoogleSignin.signIn();
      if (answer.type === 'cancelled') throw cancelled();
      const { accessToken } = await GoogleSignin.getTokens();
      return { user: answer.data.user, accessToken };
    },

    async signOut(): Promise<void> {
      await GoogleSignin.signOut();
    },
  };
}
