import type { Screen } from '@/foundation/navigation/screens';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';

export interface ConfirmInformationParams {
  firstName?: string;
  lastName?: string;
  email?: string;
  /** True exactly when no e-mail is known: the user types it then. */
  emailDisabled?: boolean;
  /** Runs after the header's step back. */
  onConfirmBackPress?: () => void;
}

export interface ForgotPasswordParams {
  email?: string;
}

export interface ChangePasswordParams {
  email: string;
  code: string;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    IntroPage: undefined;
    SignIn: undefined;
    EmailSignUpWithPassword: undefined;
    ConfirmInformation: ConfirmInformationParams;
    EmailLogIn: undefined;
    ForgotPassword: ForgotPasswordParams | undefined;
    ChangePassword: ChangePasswordParams;

    AccountSetting: undefined;
    CurrentChangePassword: undefined;
    SetPassword: undefined;
    EditEmail: undefined;
  }
}

export const authScreens: Screen[] = [
  { name: 'IntroPage', stacks: { auth: { headerShown: false } } },
  { name: 'SignIn', stacks: { auth: { headerShown: false } } },
  { name: 'EmailSignUpWithPassword', stacks: { auth: { title: 'Sign up with email' } } },
  {
    name: 'ConfirmInformation',
    stacks: {
      auth: ({ params }) => ({
        title: 'Confirm your information',
        headerLeft: () => <HeaderBackButton onPress={params.onConfirmBackPress} />,
      }),
    },
  },
  {
    name: 'EmailLogIn',
    stacks: { auth: { title: 'Welcome Back!', headerLeft: () => <HeaderBackButton /> } },
  },
  { name: 'ForgotPassword', stacks: { auth: {} } },
  { name: 'ChangePassword', stacks: { auth: {} } },

  { name: 'AccountSetting', stacks: { settings: { title: 'Account Settings' } } },
  { name: 'CurrentChangePassword', stacks: { settings: { title: 'Change password' } } },
  { name: 'SetPassword', stacks: { settings: { title: 'Set password' } } },
  { name: 'EditEmail', stacks: { settings: { title: 'Edit email' } } },
];
