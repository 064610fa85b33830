import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { readAccountName } from '@/startup/account-name';
import { SIGN_IN_APPLE_REQUEST, SIGN_IN_FACEBOOK_REQUEST, SIGN_IN_GOOGLE_REQUEST } from '../../actions';
import type { AppleUserInfo } from '../../records';
import { AuthService } from '../../service';
import { signInOutside } from './outside-sign-in';

async function withGoogle() {
  const { authState, userInfo } = await AuthService.signInAsyncGoogle();
  const { givenName, familyName, email } = userInfo.user;
  return {
    tokens: authState,
    readPerson: async () => ({ firstName: givenName ?? '', lastName: familyName ?? '', email }),
  };
}

async function withFacebook() {
  const tokens = await AuthService.signInAsyncFacebook();
  return { tokens, readPerson: async () => ({ firstName: '', lastName: '', email: await readAccountName() }) };
}

const withApple = (idToken: string, user: AppleUserInfo) => async () => {
  const tokens = await AuthService.signInAsyncApple(idToken, user);
  return {
    tokens,
    readPerson: async () => ({ firstName: user.firstName, lastName: user.lastName, email: user.email ?? '' }),
  };
};

const OPTIONS = { routeWithoutTokens: 'Auth', failureText: 'Unexpected error' } as const;

export const googleSignIn = () =>
  oneAtATime(SIGN_IN_GOOGLE_REQUEST, () => whilePending(signInOutside(withGoogle, OPTIONS)));

export const facebookSignIn = () =>
  oneAtATime(SIGN_IN_FACEBOOK_REQUEST, () => whilePending(signInOutside(withFacebook, OPTIONS)));

export const appleSignIn = () =>
  oneAtATime(SIGN_IN_APPLE_REQUEST, ({ payload: { idToken, userInfo } }) =>
    whilePending(
      signInOutside(withApple(idToken, userInfo), {
        failureText: 'Failed to create account at this time. please try again. ',
        withDetails: true,
      }),
    ),
  );
