import { buffers, eventChannel } from 'redux-saga';
import { call, delay, fork, join, put, race, select, take } from 'typed-redux-saga';
import {
  APP_FORCE_REFRESH_END,
  APP_FORCE_REFRESH_REQUEST,
  APP_FORCE_REFRESH_START,
  HYDRATE_SCREEN_FAILURE,
  HYDRATE_SCREEN_REQUEST,
  HYDRATE_SCREEN_SUCCESS,
} from '@/foundation/common/actions';
import { SET_APP_READY } from '@/foundation/common/app-state-actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { watchReadAllAgain } from '@/foundation/navigation/read-again';
import { quietly } from '@/foundation/storage/quietly';
import { action } from '@/foundation/store/actions';
import { REFRESH_SELECTED_GROUP_REQUEST } from '@/groups/actions';
import { init } from '@/startup/init';
import { GET_USER_SPORTS_REQUEST, GET_USER_TOPICS_REQUEST } from '@/user/actions';
import { profileOf } from '@/user/selectors';
import { UserService } from '@/user/service';

const FLAG_STAYS_MS = 1000;
const NEXT_TRY_MS = 5000;

/** Runs when the network is back. Screens reload when the refresh flag changes, so it is set after `init` has run. */
export const appForceRefresh = () =>
  oneAtATime(APP_FORCE_REFRESH_REQUEST, function* () {
    yield* call(init);
    yield* put(action(APP_FORCE_REFRESH_START));
    yield* delay(FLAG_STAYS_MS);
    yield* put(action(APP_FORCE_REFRESH_END));
  });

/**
 * Runs when the app returns after a long time in the background. The flag shows the spinner, so it is set before `init`. On a bad
 * line `init` tries for minutes: like the splash, the spinner goes after the first try.
 */
export const hydrateScreen = () =>
  oneAtATime(HYDRATE_SCREEN_REQUEST, function* () {
    yield* put(action(HYDRATE_SCREEN_SUCCESS));
    const start = yield* fork(init);
    yield* race([join(start), take(SET_APP_READY)]);
    yield* delay(FLAG_STAYS_MS);
    yield* put(action(HYDRATE_SCREEN_FAILURE));
  });

/** What the app otherwise reads only when it is missing. */
const KEPT = [REFRESH_SELECTED_GROUP_REQUEST, GET_USER_TOPICS_REQUEST, GET_USER_SPORTS_REQUEST];

/**
 * Nobody knows whether a write was carried out, or a refusal has shown that the user's rights have changed: as soon as the back
 * end answers, everything is read again. The network may have been gone too briefly to be noticed.
 */
export function* refreshAll() {
  const requests = eventChannel<true>((tell) => watchReadAllAgain(() => tell(true)), buffers.sliding(1));
  try {
    while (true) {
      yield* take(requests);
      if (!(yield* select(profileOf))) continue;
      while (!(yield* call(() => quietly(UserService.getProfile())))) yield* delay(NEXT_TRY_MS);
      for (const request of KEPT) yield* put(action(request));
      yield* put(action(APP_FORCE_REFRESH_REQUEST));
    }
  } finally {
    requests.close();
  }
}
