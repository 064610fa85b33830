import { call, put } from 'typed-redux-saga';
import { SIGN_OUT_REQUEST } from '@/auth/actions';
import { markSignedIn } from '@/auth/mark-signed-in';
import { AuthService } from '@/auth/service';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { ifMissing } from '@/foundation/http/failure';
import { writeOnce } from '@/foundation/http/write-once';
import { reset } from '@/foundation/navigation/service';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { reportUncaught } from '@/foundation/reporting/faults';
import { orElse } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { pushMessages } from '@/platform/push-messages';
import { init } from '@/startup/init';
import { takeRedirectTarget } from '@/startup/redirect-target';
import { CANCEL_POST_PROFILE_REQUEST, GET_PROFILE_FAILURE, type NewProfile, POST_PROFILE_REQUEST } from '../../actions';
import { homeOf } from '../../selectors';
import { UserService } from '../../service';
import { backToSignIn } from './back-to-sign-in';
import { enterApp } from './enter-app';

/** Creates the profile of an account that has none, then opens the redirect target or the recommended groups. */
export const postProfile = () =>
  oneAtATime(POST_PROFILE_REQUEST, ({ payload }) => whilePending(create(payload.profile)));

function* create(profile: NewProfile) {
  try {
    // The recommended groups are in the signed-out stack, so loading the profile must not switch to the tabs yet.
    yield* put(action(SET_USER_READY, { ready: false }));
    const token = yield* call(() => orElse(pushMessages.getToken(), ''));
    yield* call(() =>
      writeOnce<unknown>({
        send: () => UserService.postProfile({ ...profile, token }),
        find: findProfile,
        whether: 'your profile was created',
        what: profile.email,
      }),
    );
    yield* call(markSignedIn);
    yield* call(AuthService.userLog);
    const target = yield* call(takeRedirectTarget);
    if (target) yield* enterApp(target);
    else {
      // Reset the stack: going back to the form would create the profile a second time.
      yield* call(() => reset(0, ['RecommendedGroups']));
      yield* call(init);
    }
  } catch (error) {
    yield* put(action(GET_PROFILE_FAILURE));
    reportUncaught(error);
    ErrorReporter.captureMessage('Stay Informed');
    yield* backToSignIn('There is an error in creating the user profile.', error);
  }
}

/** One without a home is what the user has come to complete. */
async function findProfile() {
  const profile = await UserService.getProfile().catch(ifMissing(undefined));
  return profile && homeOf(profile) && profile;
}

/** @unused Nothing sends its request. */
export const cancelPostProfile = () =>
  oneAtATime(CANCEL_POST_PROFILE_REQUEST, function* () {
    yield* put(action(SIGN_OUT_REQUEST, { payload: { navigateTo: 'SignIn' } }));
  });
