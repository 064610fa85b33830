import { call, put } from 'typed-redux-saga';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { everyOne, oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { isUnanswered, RequestFailure, statusOf } from '@/foundation/http/failure';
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
import { failureDetails, refusalOf } from './failures';

/**
 * The addresses of sign-ups that have not led into the app yet. A second try goes on with the sign-in. If an answer was lost, the
 * account may be new, or one that the user has had for years.
 */
const begun = new Map<string | undefined, 'new' | 'new or old'>();

export const finishSignUp = () => everyOne(GET_PROFILE_SUCCESS, () => begun.clear());

/** Creates the account. */
export const emailSignUp = () => oneAtATime(SIGN_UP_EMAIL_REQUEST, ({ payload }) => whilePending(signUp(payload)));

function* signUp(person: SignUpInfo) {
  yield* put(changeAuthError(null));
  if (yield* register(person)) yield* put(action(SIGN_UP_SUCCESS, { payload: person }));
}

function* register({ email, password }: SignUpInfo) {
  try {
    const { id } = yield* call(AuthService.signUpAsyncROPC, email, password);
    if (id && email) {
      begun.set(email, 'new');
      return true;
    }
    yield* put(action(SIGN_UP_FAILURE));
    handleAlert('Network Error', 'Please try again', [{ text: 'OK' }]);
  } catch (failure) {
    noteFailure(failure);
    if (isTaken(failure) && begun.has(email)) return true;
    if (isUnanswered(failure) && !begun.has(email)) begun.set(email, 'new or old');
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
export const signUpSuccess = () => oneAtATime(SIGN_UP_SUCCESS, ({ payload }) => whilePending(enterAsNew(payload)));

function* enterAsNew(person: SignUpInfo) {
  // The onboarding screens are in the signed-out stack, so loading the profile must not switch to the tabs yet.
  yield* put(action(SET_USER_READY, { ready: false }));
  yield* put(changeAuthError(null));
  try {
    const tokens = yield* call(AuthService.signInAsyncROPC, person.email, person.password);
    // Throws if the response has no access token.
    yield* call(cacheAuthAsync, tokens);
  } catch (failure) {
    noteFailure(failure);
    yield* put(action(SIGN_IN_FAILURE));
    yield* showSignInFailure(failure, person.email);
    return;
  }
  const isNew = begun.get(person.email) === 'new' || (yield* call(hasNoProfile));
  if (isNew) {
    begun.set(person.email, 'new');
    yield* call(createProfile, person);
  }
  const { firstName, lastName, email } = person;
  yield* put(action(SIGN_IN_SUCCESS, { firstTime: isNew, entered: { firstName, lastName, email } }));
  yield* call(markSignedIn);
}

const hasNoProfile = () =>
  UserService.getProfile().then(
    () => false,
    (failure) => statusOf(failure) === 404,
  );

/** A failure is ignored: `signInSuccess` then finds no profile and opens `ConfirmInformation`. */
async function createProfile({ email, firstName, lastName, locations }: SignUpInfo) {
  const token = await orElse(pushMessages.getToken(), '');
  await quietly(UserService.postProfile({ email, firstName, lastName, locations, token }));
}

function* showSignInFailure(failure: unknown, email: string) {
  if (begun.get(email) === 'new') {
    yield* put(
      openGlobalConfirmModal({
        headerText: 'Failed',
        text: 'The sign up process is successfully finished. But, there is an error to sign in with your credentials. Please try again',
      }),
    );
  } else yield* put(refusalOf(failure).error ? changeAuthError(ERROR_EMAIL_ALREADY_EXISTS) : openGlobalFailModal());
}
