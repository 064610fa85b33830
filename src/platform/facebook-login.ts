import { AccessToken, LoginManager } from 'react-native-fbsdk-next';
import { askForTracking, getTrackingStatus } from './tracking';

export interface FacebookToken {
  accessToken: string;
  userID: string;
}

/** On iOS Facebook gives a usable access token only to an app that may track. */
async function settleTracking(): Promise<void> {
  if ((await getTrackingStatus()) === 'not-determined') await askForTracking();
}

export const facebookLogin = {
  async logIn(permissions: string[]): Promise<{ isCancelled: boolean }> {
    // The login is attempted regardless; without a token it fails with a visible error.
    await settleTracking().catch(() => {});
    return { isCancelled: (await LoginManager.logInWithPermissions(permissions)).isCancelled };
  },

  /** The token of the user logged in on this device, or null. */
  async currentToken(): Promise<FacebookToken | null> {
    const token = await AccessToken.getCurrentAccessToken();
    return token && { accessToken: token.accessToken, userID: token.userID };
  },

  logOut(): void {
    LoginManager.logOut();
  },
};
