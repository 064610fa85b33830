import { call, race, take } from 'typed-redux-saga';
import { DEHYDRATE_COMMON_STORE } from '../common/actions';

/**
 * For a read of what belongs to the signed-in user. A sign-out ends it: its late reply would reach the next user, and that
 * user's own read would not be heard.
 */
export const untilSignOut = <Given extends unknown[]>(read: (...given: Given) => Generator) =>
  function* readOrLeave(...given: Given) {
    yield* race([call(read, ...given), take(DEHYDRATE_COMMON_STORE)]);
  };
