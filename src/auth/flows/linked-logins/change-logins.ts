import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { GET_EXTERNAL_LOGINS_REQUEST } from '../../actions';

type Change = () => Promise<unknown>;
type ShowFailure = (error: unknown) => void;

/** Links or unlinks a login, then reloads the list even after a failure, since the switches follow it. */
export const changeLogins = (change: Change, showFailure?: ShowFailure) => whilePending(attempt(change, showFailure));

function* attempt(change: Change, showFailure?: ShowFailure) {
  try {
    yield* call(change);
  } catch (error) {
    yield* checkTimeout(error);
    showFailure?.(error);
  }
  yield* put(action(GET_EXTERNAL_LOGINS_REQUEST));
}
