import { call, put, race } from 'typed-redux-saga';
import { START_PHASE } from '@/auth/actions';
import { CONNECT_CHATSERVER_FAILURE } from '@/chat/actions';
import {
  CHECK_FOR_UPDATE,
  INIT_APP_REQUEST,
  openGlobalConfirmModal,
  SHOW_TIMEOUT_CURTAIN,
} from '@/foundation/common/actions';
import { SET_APP_READY, SET_FETCHING_USER } from '@/foundation/common/app-state-actions';
import { sessionEnd } from '@/foundation/flows/root';
import { oneAtATime } from '@/foundation/flows/waiting';
import { statusOf } from '@/foundation/http/failure';
import { navigationRef } from '@/foundation/navigation/router';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { pause } from '@/foundation/time/pause';
import { UserService } from '@/user/service';
import { readAccountName } from './account-name';
import { admitUser } from './admit-user';
import { checkAuth } from './check-auth';
import { firstLoads } from './first-loads';

const PROFILE_TRIES = 5;
const DIALOG_AFTER_MS = 3000;

/**
 * Restores the session, loads the user's data and marks the app as ready. It also runs when the network or the user
 * comes back, after a sign-out and at the end of a sign-up. It never throws.
 */
export function* init(_given?: unknown) {
  yield* put(action(CHECK_FOR_UPDATE));
  const [isSignedIn] = yield* race([call(restore), call(sessionEnd)]);
  if (isSignedIn) return;
  yield* put(action(SET_APP_READY, { ready: true }));
  yield* put(action(CONNECT_CHATSERVER_FAILURE));
}

export const initFlow = () => oneAtATime(INIT_APP_REQUEST, init);

/** Tells whether somebody is signed in. */
function* restore() {
  if (!(yield* checkAuth())) return false;
  yield* put(action(SET_FETCHING_USER, { fetching: true }));
  yield* put(action(START_PHASE, { phase: 'loading' }));
  const failure = yield* call(loadProfile);
  if (failure) yield* handleMissingProfile(failure);
  yield* firstLoads();
  yield* put(action(SET_APP_READY, { ready: true }));
  return true;
}

/** Returns null on success, or the last error when every attempt has failed. */
function* loadProfile() {
  let failure: unknown;
  for (let tries = 0; tries < PROFILE_TRIES; tries++) {
    try {
      yield* admitUser(yield* call(UserService.getProfile));
      yield* put(action(START_PHASE, { phase: null }));
      return null;
    } catch (error) {
      noteFailure(error);
      failure = error;
    } finally {
      // The splash hides after the first attempt, whether or not it succeeded.
      yield* put(action(SET_FETCHING_USER, { fetching: false }));
      yield* put(action(SET_APP_READY, { ready: true }));
    }
  }
  return failure;
}

function* handleMissingProfile(failure: unknown) {
  const accountIsNew = statusOf(failure) === 404;
  if (!accountIsNew) {
    yield* put(action(SHOW_TIMEOUT_CURTAIN));
    yield* put(action(START_PHASE, { phase: 'failed' }));
    return;
  }
  const email = yield* call(readAccountName);
  yield* call(pause, DIALOG_AFTER_MS);
  // A user who goes back from the form comes to the intro.
  yield* put(action(START_PHASE, { phase: null }));
  // Meanwhile the user may have filled in the form, or come to it on another way.
  const isCreated = yield* call(() => quietly(UserService.getProfile()));
  if (isCreated || (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'ConfirmInformation')) return;
  const complete = () =>
    navigate('ConfirmInformation', { email, firstName: '', lastName: '', emailDisabled: email === '' });
  yield* put(
    openGlobalConfirmModal({
      headerText: 'Info',
      text: 'Your personal information is required. Please input your information.',
      buttonText: 'Go',
      onBackdropPress: complete,
    }),
  );
}
