import { AccessToken, LoginManager } from 'react-native-fbsdk-next';

export interface FacebookToken {
  accessToken: string;
  userID: string;
}

export const facebookLogin = {
  async logIn(permissions: string[]): Promise<{ isCancelled: boolean }> {
    return { isCancelled: (await LoginManager.logInWithPermissions(permissions)).isCancelled };
  },

  /** Of the person who has logged in on this device; null when nobody has. */
  async currentToken(): Promise<FacebookToken | null> {
    const token = await AccessToken.getCurrentAccessToken();
    return token && { accessToken: token.accessToken, userID: token.userID };
  },

  logOut(): void {
    LoginManager.logOut();
  },
};
