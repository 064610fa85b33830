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

/** The network is back. Screens reload when the flag changes, so it goes on after the start-up state is fresh. */
export const appForceRefresh = () =>
  oneAtATime(APP_FORCE_REFRESH_REQUEST, function* () {
    yield* call(init);
    yield* put(action(APP_FORCE_REFRESH_START));
    yield* delay(FLAG_STAYS_MS);
    yield* put(action(APP_FORCE_REFRESH_END));
  });

/** The app is back after a long stay in the background. The flag covers it with the spinner, so it goes on first. */
export const hydrateScreen = () =>
  oneAtATime(HYDRATE_SCREEN_REQUEST, function* () {
    yield* put(action(HYDRATE_SCREEN_SUCCESS));
    yield* call(init);
    yield* delay(FLAG_STAYS_MS);
    yield* put(action(HYDRATE_SCREEN_FAILURE));
  });
