/*
 * Lists the sign-in and account routes with the words that prove each one open.
 * `ConfirmInformation` and `ChangePassword` get as params what an earlier screen would have handed
 * on, such as the e-mail address and the code.
 */
import type { RouteCases } from '../route-case';

export const cases: RouteCases = {
  IntroPage: { shows: 'Login' },
  SignIn: { shows: 'Continue with Google' },
  EmailSignUpWithPassword: { shows: 'Password' },
  ConfirmInformation: { params: { firstName: 'Ava', email: 'ava@quorvel.test' }, shows: 'Ava' },
  EmailLogIn: { shows: 'Password' },
  ForgotPassword: { shows: 'Email' },
  ChangePassword: { params: { email: 'player@quorvel.test', code: '123456' }, shows: 'Confirm new password' },

  AccountSetting: { shows: 'organiser@quorvel.test' },
  CurrentChangePassword: { shows: 'New Password' },
  SetPassword: { shows: 'Confirm password' },
  EditEmail: { shows: 'organiser@quorvel.test' },
};
