/*
 * Lists the screens for signing in and for the account settings, each with the stack that shows it
 * and its header there. The route names are also merged into the app's shared `Routes` type with
 * the parameters they take, so a name has to be spelled the same in both places.
 */
import type { Screen } from '@/foundation/navigation/screens';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import IntroScreen from './screens/intro/IntroScreen';

interface ConfirmInformationParams {
  firstName?: string;
  lastName?: string;
  email?: string;
  /** Despite the name, true makes the field editable: it is set when no e-mail is known. */
  emailDisabled?: boolean;
  /** Called after the header's back button has gone back. */
  onConfirmBackPress?: () => void;
}

/**
 * Both are required: whoever opens the screen must already have the address and the code that go
 * with the new password.
 */
interface ChangePasswordParams {
  email: string;
  code: string;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    /**
     * `undefined` marks a route that is opened without parameters.
     */
    IntroPage: undefined;
    SignIn: undefined;
    EmailSignUpWithPassword: undefined;
    ConfirmInformation: ConfirmInformationParams;
    EmailLogIn: undefined;
    ForgotPassword: undefined;
    ChangePassword: ChangePasswordParams;

    AccountSetting: undefined;
    CurrentChangePassword: undefined;
    SetPassword: undefined;
    EditEmail: undefined;
  }
}

/**
 * The intro is imported with this module and so is there at once. The other screens are dynamic
 * imports, whose code is loaded when `load` is called.
 */
export const authScreens: Screen[] = [
  { name: 'IntroPage', load: { default: IntroScreen }, stacks: { auth: { headerShown: false } } },
  {
    name: 'SignIn',
    load: () => import('./screens/sign-in/SignInScreen'),
    stacks: { auth: { headerShown: false } },
  },
  {
    name: 'EmailSignUpWithPassword',
    load: () => import('./screens/email-sign-up/EmailSignUpWithPasswordScreen'),
    stacks: { auth: { title: 'Sign up with email' } },
  },
  {
    name: 'ConfirmInformation',
    load: () => import('./screens/confirm-information/ConfirmInformation'),
    stacks: {
      // A function, unlike the fixed options of the other screens, because the back button needs
      // the callback that came with the route's parameters. The callback is optional, so the
      // button may get `undefined`.
      auth: ({ params }) => ({
        title: 'Confirm your information',
        // The back swipe would leave the user signed in.
        gestureEnabled: false,
        headerLeft: () => <HeaderBackButton onPress={params.onConfirmBackPress} />,
      }),
    },
  },
  {
    name: 'EmailLogIn',
    load: () => import('./screens/email-log-in/EmailLogInScreen'),
    stacks: { auth: { title: 'Welcome Back!', headerLeft: () => <HeaderBackButton /> } },
  },
  {
    name: 'ForgotPassword',
    load: () => import('./screens/forgot-password/ForgotPasswordScreen'),
    stacks: { auth: { title: 'Forgot Password' } },
  },
  {
    name: 'ChangePassword',
    load: () => import('./screens/change-password/ChangePasswordScreen'),
    stacks: { auth: { title: 'Change password' } },
  },

  {
    name: 'AccountSetting',
    load: () => import('./screens/account-settings/AccouintSetting'),
    stacks: { settings: { title: 'Account Settings' } },
  },
  {
    name: 'CurrentChangePassword',
    load: () => import('./screens/current-change-password/CurrentChangePasswordScreen'),
    stacks: { settings: { title: 'Change password' } },
  },
  {
    name: 'SetPassword',
    load: () => import('./screens/set-password/SetPasswordScreen'),
    stacks: { settings: { title: 'Set password' } },
  },
  {
    name: 'EditEmail',
    load: () => import('./screens/edit-email/ChangeEmailScreen'),
    stacks: { settings: { title: 'Edit email' } },
  },
];
