import { action, actionType, requestType } from '@/foundation/store/actions';
import type { ProfileInfo, UserSettingInfo } from '@/user/records';
import type { AccountInfo, AppleUserInfo, ExternalLoginsInfo, LoginProvider, SignUpInfo } from './records';

// Sign-in, sign-up and sign-out
export const SIGN_IN_EMAIL_REQUEST = actionType<{ payload: { email: string; password: string } }>(
  'SIGN_IN_EMAIL_REQUEST',
);
export const SIGN_IN_GOOGLE_REQUEST = actionType('SIGN_IN_GOOGLE_REQUEST');
/** Dispatch it after the device's Facebook login has succeeded. */
export const SIGN_IN_FACEBOOK_REQUEST = actionType('SIGN_IN_FACEBOOK_REQUEST');
export const SIGN_IN_APPLE_REQUEST = actionType<{ payload: { idToken: string; userInfo: AppleUserInfo } }>(
  'SIGN_IN_APPLE_REQUEST',
);
/**
 * If `profile` is absent, `signInSuccess` loads it. `firstTime` marks the sign-in that follows a sign-up, and `entered`
 * is what the user gave there.
 */
export const SIGN_IN_SUCCESS = actionType<{
  profile?: ProfileInfo;
  firstTime?: boolean;
  entered?: Pick<SignUpInfo, 'firstName' | 'lastName' | 'email'>;
}>('SIGN_IN_SUCCESS');
export const SIGN_IN_FAILURE = actionType('SIGN_IN_FAILURE');
export const SIGN_UP_EMAIL_REQUEST = actionType<{ payload: SignUpInfo }>('SIGN_UP_EMAIL_REQUEST');
export const SIGN_UP_SUCCESS = actionType<{ payload: SignUpInfo }>('SIGN_UP_SUCCESS');
export const SIGN_UP_FAILURE = actionType('SIGN_UP_FAILURE');
/** Start-up found the tokens of a signed-in user. */
export const TOKEN_FOUND_SUCCESS = actionType('TOKEN_FOUND_SUCCESS');
/** How far the start of the app has come with the profile of a signed-in user. */
export const START_PHASE = actionType<{ phase: 'loading' | 'failed' | null }>('@auth/start/phase');
/** The value of `auth.error` when the identity server has rejected the e-mail and password. */
export const EMAIL_INVALID_ERROR = 'EMAIL_INVALID_ERROR';
/** `EMAIL_INVALID_ERROR` or a message to show; null and an empty text clear the last one. */
export const AUTH_ERROR = actionType<{ error: string | null }>('AUTH_ERROR');
/** `navigateTo` names the signed-out screen to open afterwards. */
export const SIGN_OUT_REQUEST = actionType<{ payload?: { navigateTo: 'SignIn' } }>('SIGN_OUT_REQUEST');
export const SIGN_OUT = actionType('SIGN_OUT');
/** Unlike the other slices' reset actions, its type string differs from its name. */
export const DEHYDRATE_AUTH_STORE = actionType('DEHYDRATE_STORE');
export const REGISTER_NOTIFICATIONS = actionType('REGISTER_NOTIFICATIONS');

// Account, password and e-mail
export const GET_ACCOUNT_REQUEST = actionType('GET_ACCOUNT_REQUEST');
export const GET_ACCOUNT_SUCCESS = actionType<{ account: AccountInfo }>('GET_ACCOUNT_SUCCESS');
export const GET_ACCOUNT_FAILURE = actionType('GET_ACCOUNT_FAILURE');
export const SEND_VERIFY_MAIL_REQUEST = actionType<{ email: string }>('SEND_VERIFY_MAIL_REQUEST');
export const SEND_VERIFY_MAIL_SUCCESS = actionType('SEND_VERIFY_MAIL_SUCCESS');
/** Closes the dialog for a mailed code, whatever the code is for. */
export const VERIFY_MAIL_CLOSE = actionType('VERIFY_MAIL_CLOSE');
export const FORGOT_PASSWORD_REQUEST = actionType<{ email: string }>('FORGOT_PASSWORD_REQUEST');
export const FORGOT_PASSWORD_SUCCESS = actionType('FORGOT_PASSWORD_SUCCESS');
export const FORGOT_PASSWORD_FAILURE = actionType<{ message: string }>('FORGOT_PASSWORD_FAILURE');
export const SET_PASSWORD_REQUEST = requestType<{ newPassword: string }>('SET_PASSWORD_REQUEST');
export const RESET_PASSWORD_REQUEST = actionType<{ email: string; newPassword: string; code: string }>(
  'RESET_PASSWORD_REQUEST',
);
export const CHANGE_PASSWORD_REQUEST = actionType<{ oldPassword: string; newPassword: string }>(
  'CHANGE_PASSWORD_REQUEST',
);
export const CHANGE_EMAIL_REQUEST = requestType<{ email: string }>('CHANGE_EMAIL_REQUEST');
export const CANT_FIND_CODE_OPEN = actionType('CANT_FIND_CODE_OPEN');
export const CANT_FIND_CODE_CLOSE = actionType('CANT_FIND_CODE_CLOSE');

// Linked logins
export const GET_EXTERNAL_LOGINS_REQUEST = actionType('GET_EXTERNAL_LOGINS_REQUEST');
export const GET_EXTERNAL_LOGINS_SUCCESS = actionType<{ externalLogins: ExternalLoginsInfo }>(
  'GET_EXTERNAL_LOGINS_SUCCESS',
);
export const GET_EXTERNAL_LOGINS_FAILURE = actionType('GET_EXTERNAL_LOGINS_FAILURE');
export const CONNECT_GOOGLE_REQUEST = actionType('CONNECT_GOOGLE_REQUEST');
export const CONNECT_FACEBOOK_REQUEST = actionType('CONNECT_FACEBOOK_REQUEST');
export const DISCONNECT_SNS_REQUEST = actionType<{ payload: { provider: LoginProvider; providerKey: string } }>(
  'DISCONNECT_SNS_REQUEST',
);

// Notification setting of this device
export const GET_NOTI_SETTING_REQUEST = actionType<{ deviceToken: string }>('GET_NOTI_SETTING_REQUEST');
export const GET_NOTI_SETTING_SUCCESS = actionType<{ userSetting?: UserSettingInfo }>('GET_NOTI_SETTING_SUCCESS');
export const GET_NOTI_SETTING_FAILURE = actionType('GET_NOTI_SETTING_FAILURE');
export const CHANGE_NOTI_SETTING_REQUEST = actionType<{ userSetting: UserSettingInfo }>('CHANGE_NOTI_SETTING_REQUEST');
export const INIT_NOTI_SETTING_REQUEST = actionType('INIT_NOTI_SETTING_REQUEST');

// Never dispatched: the HTTP clients refresh the tokens, and each sign-in method has its own request action.
export const OAUTH_SIGN_IN_SUCCESS = actionType('OAUTH_SIGN_IN_SUCCESS');
export const OAUTH_SIGN_IN_FAILURE = actionType('OAUTH_SIGN_IN_FAILURE');
export const REFRESH_TOKEN_SUCCESS = actionType('REFRESH_TOKEN_SUCCESS');
export const REFRESH_TOKEN_FAILURE = actionType('REFRESH_TOKEN_FAILURE');

export const SignInEmailRequest = (payload: { email: string; password: string }) =>
  action(SIGN_IN_EMAIL_REQUEST, { payload });
export const SignInGoogleRequest = () => action(SIGN_IN_GOOGLE_REQUEST);
export const SignInFacebookRequest = () => action(SIGN_IN_FACEBOOK_REQUEST);
export const signInAppleRequestAction = (payload: { idToken: string; userInfo: AppleUserInfo }) =>
  action(SIGN_IN_APPLE_REQUEST, { payload });
export const SignUpEmailRequest = (payload: SignUpInfo) => action(SIGN_UP_EMAIL_REQUEST, { payload });
export const SignOutRequest = () => action(SIGN_OUT_REQUEST);
export const changeAuthError = (error: string | null) => action(AUTH_ERROR, { error });
export const registerNotificationsAction = () => action(REGISTER_NOTIFICATIONS);

export const GetAccountRequest = () => action(GET_ACCOUNT_REQUEST);
export const SendVerifyMailRequest = (email: string) => action(SEND_VERIFY_MAIL_REQUEST, { email });
export const VerifyMailModalClose = () => action(VERIFY_MAIL_CLOSE);
export const ForgotPasswordRequest = (email: string) => action(FORGOT_PASSWORD_REQUEST, { email });
export const SetPassword = (newPassword: string) => action(SET_PASSWORD_REQUEST, { newPassword });
export const ResetPassword = (email: string, newPassword: string, code: string) =>
  action(RESET_PASSWORD_REQUEST, { email, newPassword, code });
/** @unused The change-password screen calls `AuthService` itself. */
export const ChangePassword = (oldPassword: string, newPassword: string) =>
  action(CHANGE_PASSWORD_REQUEST, { oldPassword, newPassword });
export const ChangeEmailAction = (email: string) => action(CHANGE_EMAIL_REQUEST, { email });
/** @unused */
export const CantFindCodeOpen = () => action(CANT_FIND_CODE_OPEN);
export const CantFindCodeClose = () => action(CANT_FIND_CODE_CLOSE);

export const GetExternalLoginsRequest = () => action(GET_EXTERNAL_LOGINS_REQUEST);
export const GetNotiSetting = (deviceToken: string) => action(GET_NOTI_SETTING_REQUEST, { deviceToken });
/** @unused The settings screen saves the setting itself. */
export const ChangeNotiSetting = (userSetting: UserSettingInfo) => action(CHANGE_NOTI_SETTING_REQUEST, { userSetting });
