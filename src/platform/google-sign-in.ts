import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { cancelled, PlayServicesMissing } from './google-failures';

export { PlayServicesMissing } from './google-failures';

export interface GoogleUser {
  id: string;
  email: string;
  givenName: string | null;
  familyName: string | null;
}

export const googleSignIn = {
  configure({ iosClientId, webClientId }: { iosClientId: string; webClientId: string }): void {
    GoogleSignin.configure({ iosClientId, webClientId, offlineAccess: false });
  },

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
