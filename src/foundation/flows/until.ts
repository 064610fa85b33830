import { call, race, take } from 'typed-redux-saga';
import type { ActionType } from '@/foundation/store/actions';
import { DEHYDRATE_COMMON_STORE } from '../common/actions';
import { ENDED } from './outcome';

/** Wraps a generator so that it is cancelled when one of these actions is dispatched. */
export const until =
  (...ends: ActionType[]) =>
  <Given extends unknown[]>(work: (...given: Given) => Generator) =>
    function* workOrEnd(...given: Given) {
      const [result, end] = yield* race([call(work, ...given), take(ends)]);
      return end ? ENDED : result;
    };

/**
 * Cancels a read of the user's data at sign-out. Otherwise its late response would reach the next user, whose own
 * request the busy flow would drop. The end of the session cancels it too, but a screen that is still open may ask once more.
 */
export const untilSignOut = until(DEHYDRATE_COMMON_STORE);
