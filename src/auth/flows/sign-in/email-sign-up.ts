import { call, put } from 'typed-redux-saga';
import {
  dispatchPendingEnd,
  dispatchPendingStart,
  openGlobalConfirmModal,
  openGlobalFailModal,
} from '@/foundation/common/actions';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { everyOne, oneAtATime } from '@/foundation/flows/waiting';
import { isUnanswered, RequestFailure } from '@/foundation/http/failure';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { orElse, quietly } from '@/foundation/storage/quietly';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { action } from '@/foundation/store/actions';
import { ERROR_EMAIL_ALREADY_EXISTS } from '@/foundation/text/messages';
import { pushMessages } from '@/platform/push-messages';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { UserService } from '@/user/service';
import {
  changeAuthError,
  SIGN_IN_FAILURE,
  SIGN_IN_SUCCESS,
  SIGN_UP_EMAIL_REQUEST,
  SIGN_UP_FAILURE,
  SIGN_UP_SUCCESS,
} from '../../actions';
import { errorItemsIn } from '../../error-items';
import { markSignedIn } from '../../mark-signed-in';
import type { SignUpInfo } from '../../records';
import { AuthService } from '../../service';
import { failureDetails } from './failures';

/**
 * The address of an account that this app has asked for, and that has not led into the app yet: an answer was lost, or the
 * sign-in failed. A second try at the sign-up then goes on with the sign-in.
 */
let unfinished: string | undefined;

export const finishSignUp = () =>
  everyOne(GET_PROFILE_SUCCESS, () => {
    unfinished = undefined;
  });

/** Creates the account. The spinner stays on for the sign-in that follows. */
export const emailSignUp = () =>
  oneAtATime(SIGN_UP_EMAIL_REQUEST, function* ({ payload }) {
    yield* put(dispatchPendingStart());
    yield* put(changeAuthError(null));
    const isRegistered = yield* register(payload);
    yield* put(isRegistered ? action(SIGN_UP_SUCCESS, { payload }) : dispatchPendingEnd());
  });

function* register({ email, password }: SignUpInfo) {
  try {
    const { id } = yield* call(AuthService.signUpAsyncROPC, email, password);
    if (id && email) {
      unfinished = email;
      return true;
    }
    yield* put(action(SIGN_UP_FAILURE));
    handleAlert('Network Error', 'Please try again', [{ text: 'OK' }]);
  } catch (failure) {
    noteFailure(failure);
    if (isTaken(failure) && email === unfinished) return true;
    if (isUnanswered(failure)) unfinished = email;
    yield* put(action(SIGN_UP_FAILURE));
    yield* showFailure(failure);
  }
  return false;
}

const isTaken = (failure: unknown) => errorItemsIn(failure)[0]?.code === 'DuplicateUserName';

function* showFailure(failure: unknown) {
  if (!(failure instanceof RequestFailure && failure.response)) yield* put(openGlobalFailModal());
  else if (isTaken(failure)) yield* put(changeAuthError(ERROR_EMAIL_ALREADY_EXISTS));
  else {
    yield* put(
      openGlobalConfirmModal({
        headerText: 'Service failed',
        text: 'Please input your Email and Password correctly',
        error: failureDetails(failure),
      }),
    );
  }
}

/** Signs the new user in, creates the profile and leads on to the first steps. */
export const signUpSuccess = () =>
  oneAtATime(SIGN_UP_SUCCESS, function* ({ payload }) {
    try {
      // The onboarding screens are in the signed-out stack, so loading the profile must not switch to the tabs yet.
      yield* put(action(SET_USER_READY, { ready: false }));
      yield* put(changeAuthError(null));
      if (yield* call(signIn, payload)) {
        yield* call(createProfile, payload);
        const { firstName, lastName, email } = payload;
        yield* put(action(SIGN_IN_SUCCESS, { firstTime: true, entered: { firstName, lastName, email } }));
        yield* call(markSignedIn);
      } else yield* showSignInFailure();
    } finally {
      yield* put(dispatchPendingEnd());
    }
  });

async function signIn({ email, password }: SignUpInfo): Promise<boolean> {
  try {
    const tokens = await AuthService.signInAsyncROPC(email, password);
    // Throws if the response has no access token.
    await cacheAuthAsync(tokens);
    return true;
  } catch (error) {
    noteFailure(error);
    return false;
  }
}

/** A failure is ignored: `signInSuccess` then finds no profile and opens `ConfirmInformation`. */
async function createProfile({ email, firstName, lastName, locations }: SignUpInfo) {
  const token = await orElse(pushMessages.getToken(), '');
  await quietly(UserService.postProfile({ email, firstName, lastName, locations, token }));
}

function* showSignInFailure() {
  yield* put(
    openGlobalConfirmModal({
      headerText: 'Failed',
      text: 'The sign up process is successfully finished. But, there is an error to sign in with your credentials. Please try again',
    }),
  );
  yield* put(action(SIGN_IN_FAILURE));
}
