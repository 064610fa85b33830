import { reducerOf } from '@/foundation/store/reducer';
import type { ReadPhase } from '@/foundation/store/stored';
import type { UserSettingInfo } from '@/user/records';
import * as does from './actions';
import type { AccountInfo, ExternalLoginsInfo } from './records';

export interface AuthState {
  /** A code has just been mailed: the dialog in which it is typed opens. It serves the e-mail check and the password reset. */
  verifyModalOpened: boolean;
  /** The app holds the tokens of a signed-in user. */
  isAuthenticated: boolean;
  /** Until the profile of a signed-in user has been read at the start of the app. */
  startPhase: 'loading' | 'failed' | null;
  account: AccountInfo | null;
  accountPhase?: ReadPhase;
  /** The last sign-in, sign-up or e-mail error: `EMAIL_INVALID_ERROR` or a message to show. Null and '' are none. */
  error: string | null;
  /** This device's notification setting. */
  userSetting: UserSettingInfo | null;
  externalLogins: ExternalLoginsInfo | null;
  loginsPhase?: ReadPhase;
  /** The mailed code was refused: the new-password screen offers what to do then. */
  cantFindCodeOpened: boolean;
  /** The error under the e-mail field of the forgot-password screen. */
  forgotPasswordError: string;
}

declare module '@/foundation/store/state' {
  interface RootState {
    auth: AuthState;
  }
}

const initial: AuthState = {
  verifyModalOpened: false,
  isAuthenticated: false,
  startPhase: null,
  account: null,
  error: null,
  userSetting: null,
  externalLogins: null,
  cantFindCodeOpened: false,
  forgotPasswordError: '',
};

export const auth = reducerOf(initial, (on) => {
  on([does.SIGN_IN_SUCCESS, does.SIGN_UP_SUCCESS, does.TOKEN_FOUND_SUCCESS], { isAuthenticated: true });
  on([does.OAUTH_SIGN_IN_SUCCESS, does.REFRESH_TOKEN_SUCCESS], { isAuthenticated: true });
  on([does.SIGN_IN_FAILURE, does.SIGN_UP_FAILURE, does.SIGN_OUT], { isAuthenticated: false });
  on([does.OAUTH_SIGN_IN_FAILURE, does.REFRESH_TOKEN_FAILURE], { isAuthenticated: false });
  on(does.START_PHASE, (state, { phase }) => {
    state.startPhase = phase;
  });
  on(does.AUTH_ERROR, (state, { error }) => {
    state.error = error;
  });

  on(does.GET_ACCOUNT_SUCCESS, (state, { account }) => {
    state.account = account;
    state.accountPhase = 'ready';
  });
  on(does.GET_ACCOUNT_REQUEST, { accountPhase: 'loading' });
  on(does.GET_ACCOUNT_FAILURE, { account: null, accountPhase: 'failed' });
  on([does.SEND_VERIFY_MAIL_SUCCESS, does.FORGOT_PASSWORD_SUCCESS], { verifyModalOpened: true });
  on(does.VERIFY_MAIL_CLOSE, { verifyModalOpened: false });
  on(does.FORGOT_PASSWORD_FAILURE, (state, { message }) => {
    state.forgotPasswordError = message;
  });
  on(does.CANT_FIND_CODE_OPEN, { cantFindCodeOpened: true });
  on(does.CANT_FIND_CODE_CLOSE, { cantFindCodeOpened: false });

  on(does.GET_EXTERNAL_LOGINS_REQUEST, { loginsPhase: 'loading' });
  on(does.GET_EXTERNAL_LOGINS_SUCCESS, (state, { externalLogins }) => {
    state.externalLogins = externalLogins;
    state.loginsPhase = 'ready';
  });
  on(does.GET_EXTERNAL_LOGINS_FAILURE, { loginsPhase: 'failed' });
  on(does.GET_NOTI_SETTING_SUCCESS, (state, { userSetting }) => {
    state.userSetting = userSetting ?? null;
  });
  on(does.GET_NOTI_SETTING_FAILURE, { userSetting: null });

  on(does.DEHYDRATE_AUTH_STORE, () => initial);
});
