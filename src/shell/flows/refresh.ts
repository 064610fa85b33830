import { call, delay, put } from 'typed-redux-saga';
import {
  APP_FORCE_REFRESH_END,
  APP_FORCE_REFRESH_REQUEST,
  APP_FORCE_REFRESH_START,
  HYDRATE_SCREEN_FAILURE,
  HYDRATE_SCREEN_REQUEST,
  HYDRATE_SCREEN_SUCCESS,
} from '@/foundation/common/actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { init } from '@/startup/init';

const FLAG_STAYS_MS = 1000;

/** Runs when the network is back. Screens reload when the refresh flag changes, so it is set after `init` has run. */
export const appForceRefresh = () =>
  oneAtATime(APP_FORCE_REFRESH_REQUEST, function* () {
    yield* call(init);
    yield* put(action(APP_FORCE_REFRESH_START));
    yield* delay(FLAG_STAYS_MS);
    yield* put(action(APP_FORCE_REFRESH_END));
  });

/**
 * Runs when the app returns after a long time in the background. The flag shows the spinner, so it is set before
 * `init`.
 */
export const hydrateScreen = () =>
  oneAtATime(HYDRATE_SCREEN_REQUEST, function* () {
    yield* put(action(HYDRATE_SCREEN_SUCCESS));
    yield* call(init);
    yield* delay(FLAG_STAYS_MS);
    yield* put(action(HYDRATE_SCREEN_FAILURE));
  });
