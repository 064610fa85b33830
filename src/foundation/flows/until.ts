import { call, race, take } from 'typed-redux-saga';
import type { ActionType } from '@/foundation/store/actions';
import { DEHYDRATE_COMMON_STORE } from '../common/actions';
import { ENDED } from './outcome';

/** Makes work that ends where it stands when one of these actions comes. */
export const until =
  (...ends: ActionType[]) =>
  <Given extends unknown[]>(work: (...given: Given) => Generator) =>
    function* workOrEnd(...given: Given) {
      const [result, end] = yield* race([call(work, ...given), take(ends)]);
      return end ? ENDED : result;
    };

/**
 * For a read of what belongs to the signed-in user. A sign-out ends it: its late reply would reach the next user, and that
 * user's own read would not be heard.
 */
export const untilSignOut = until(DEHYDRATE_COMMON_STORE);
