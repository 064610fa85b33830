import { ApiClient } from '@/foundation/http/api-client';
import { ERROR_NULL_RESPONSE, RequestFailure } from '@/foundation/http/failure';
import { IdentityApiClient } from '@/foundation/http/identity-client';
import { bodyOf } from '@/foundation/http/reply';
import { quietly } from '@/foundation/storage/quietly';
import type { TokenInfo } from '@/foundation/storage/tokens';
import { changeAccount } from './change-account';
import { grantTokens, postUnauthenticated, revoke } from './identity-server';
import { isRefusal } from './is-refusal';
import { userLog } from './login-log';
import { facebookOAuthAsync, googleOAuthAsync } from './outside-logins';
import type {
  AccountInfo,
  AppleUserInfo,
  ErrorItem,
  ExternalCredentials,
  ExternalLogin,
  ExternalLoginsInfo,
  LoginProvider,
} from './records';

const providers = { google: 'Google', facebook: 'Facebook', apple: 'Apple' } as const;

/** `externalToken` proves that the outside account belongs to the user who links it: its id alone is no secret. */
const linkLogin = (loginProvider: LoginProvider, providerKey: string, externalToken: string) =>
  changeAccount({
    send: () =>
      IdentityApiClient.postIDSData('/externalLogins/linkLogin', {
        loginProvider,
        providerKey,
        providerDisplayName: loginProvider,
        externalToken,
      }),
    isDone: () => isLinked(loginProvider, providerKey),
    what: loginProvider,
  });

const storePassword = (passwords: { oldPassword?: string; newPassword: string }) =>
  changeAccount({
    send: async () => (await IdentityApiClient.postIDSData('/profile/setPassword', passwords)).data,
    isDone: async () => isPassword(await readEmail(), passwords.newPassword),
    what: 'password',
  });

// What the identity server has stored. It is read when the answer to a change is lost.

/** Logs in with the password. That session ends at once; the phone's own goes on. */
async function isPassword(email: string, password: string) {
  try {
    const { refresh_token } = await AuthService.signInAsyncROPC(email, password);
    if (refresh_token) await quietly(revoke(refresh_token));
    return true;
  } catch (error) {
    if (isRefusal(error)) return false;
    throw error;
  }
}

const readEmail = async () => (await AuthService.getAsyncAccount()).data.email;

async function isLinked(provider: LoginProvider, key: string) {
  const { currentLogins } = await AuthService.getAsyncExternalLogins();
  const isIt = (login: ExternalLogin) => login.loginProvider === provider && login.providerKey === key;
  return currentLogins.some(isIt);
}

/** The account of the signed-in user at the identity server, and the ways to sign in to it. It changes nothing in the store. */
export const AuthService = {
  async signInAsyncROPC(username: string, password: string): Promise<TokenInfo> {
    const tokens = await grantTokens('password', { username, password });
    if (!tokens) throw new Error(ERROR_NULL_RESPONSE);
    return tokens;
  },

  /** Signs in with what an outside provider gave the device. */
  getAuthStateAsync: ({ accessToken, email }: ExternalCredentials, provider: keyof typeof providers) =>
    grantTokens('external', { provider: providers[provider], external_token: accessToken, email }),

  async signInAsyncGoogle() {
    const { userInfo, tokens } = await googleOAuthAsync();
    const { email } = userInfo.user;
    const authState = await AuthService.getAuthStateAsync({ accessToken: tokens.accessToken, email }, 'google');
    return { authState: authState && { ...authState, email }, userInfo };
  },

  async signInAsyncFacebook() {
    const { accessToken } = await facebookOAuthAsync();
    return AuthService.getAuthStateAsync({ accessToken, email: '' }, 'facebook');
  },

  signInAsyncApple: (idToken: string, { email }: AppleUserInfo) =>
    AuthService.getAuthStateAsync({ accessToken: idToken, email }, 'apple'),

  /** A refusal lists its reasons as `ErrorItem`s. */
  async signUpAsyncROPC(email: string, password: string) {
    return bodyOf(
      await postUnauthenticated<{ id?: string } | null>('/account/register', {
        email,
        password,
        confirmpassword: password,
      }),
    );
  },

  /** Ends the session that the refresh token belongs to. The phone may hold another one by now. */
  signOutAsync: revoke,

  getAsyncAccount: () => IdentityApiClient.getIDSData<AccountInfo>('/account'),

  async getAsyncExternalLogins() {
    return bodyOf(await IdentityApiClient.getIDSData<ExternalLoginsInfo | null>('/externalLogins'));
  },

  /** The first password of an account that has none. */
  setPassword: (newPassword: string) => storePassword({ newPassword }),

  /** Even an empty old password must be sent: without the field, the endpoint sets a first password. */
  changeAsyncPassword: (oldPassword: string, newPassword: string) => storePassword({ oldPassword, newPassword }),

  /** A code that is not accepted can come as a list of errors with any status. */
  resetPassword: (email: string, password: string, code: string) =>
    changeAccount<ErrorItem[] | object>({
      send: async () => {
        const url = '/account/resetPassword';
        const { data } = await postUnauthenticated<ErrorItem[] | object | null>(url, { email, password, code });
        // An empty answer proves as little as none.
        if (!data) throw new RequestFailure(ERROR_NULL_RESPONSE, { config: { url, method: 'post' } });
        return data;
      },
      isDone: () => isPassword(email, password),
      what: 'password',
    }),

  /** Mails a code for `resetPassword`. */
  asyncForgotPassword: (email: string) => postUnauthenticated('/account/forgotPassword', { email }),

  /** Mails a code for `confirmEmail` to the account's own address. */
  sendVerifyMail: () => IdentityApiClient.postIDSData('/profile/sendVerificationEmail'),

  /** Status 200 confirms the address, and a refusal means a wrong code. After any other answer, look at the account. */
  confirmEmail: (code: string) => IdentityApiClient.postIDSData('/profile/confirmEmail', { code }),

  /** Status 400 means that another account has the address; other refusals are a list of `ErrorItem`s. */
  changeAsyncEmail: (email: string) =>
    changeAccount({
      send: () => ApiClient.postData('/profile/changeEmail', { email }, { version: '1.1' }),
      isDone: async () => (await readEmail()) === email.trim(),
      what: email,
    }),

  /** Status 400 means that the outside account is linked to another account. */
  async connectAsyncGoogle() {
    const { userInfo, tokens } = await googleOAuthAsync();
    return linkLogin('Google', userInfo.user.id, tokens.accessToken);
  },

  async connectAsyncFacebook() {
    const { userID, accessToken } = await facebookOAuthAsync();
    return linkLogin('Facebook', userID, accessToken);
  },

  disconnectAsyncAuth: (loginProvider: LoginProvider, providerKey: string) =>
    changeAccount({
      send: () => IdentityApiClient.postIDSData('/externalLogins/removeLogin', { loginProvider, providerKey }),
      isDone: async () => !(await isLinked(loginProvider, providerKey)),
      what: loginProvider,
    }),

  userLog,
};
