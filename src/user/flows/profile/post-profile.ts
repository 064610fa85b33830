import { call, put } from 'typed-redux-saga';
import { SIGN_OUT_REQUEST } from '@/auth/actions';
import { markSignedIn } from '@/auth/mark-signed-in';
import { AuthService } from '@/auth/service';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { reset } from '@/foundation/navigation/service';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { reportUncaught } from '@/foundation/reporting/faults';
import { orElse } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { pushMessages } from '@/platform/push-messages';
import { init } from '@/startup/init';
import { takeRedirectTarget } from '@/startup/redirect-target';
import { CANCEL_POST_PROFILE_REQUEST, GET_PROFILE_FAILURE, type NewProfile, POST_PROFILE_REQUEST } from '../../actions';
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
    yield* call(UserService.postProfile, { ...profile, token });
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

export const cancelPostProfile = () =>
  oneAtATime(CANCEL_POST_PROFILE_REQUEST, function* () {
    yield* put(action(SIGN_OUT_REQUEST, { payload: { navigateTo: 'SignIn' } }));
  });
