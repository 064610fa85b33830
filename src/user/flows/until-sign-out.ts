import { call, race, take } from 'typed-redux-saga';
import type { Action } from '@/foundation/store/actions';
import { DEHYDRATE_USER_STORE } from '../actions';

/** For a read of what belongs to the signed-in user: after a sign-out its late reply would reach the next one. */
export const untilSignOut = <Given extends Action>(read: (action: Given) => Generator) =>
  function* readOrLeave(action: Given) {
    yield* race([call(read, action), take(DEHYDRATE_USER_STORE)]);
  };
