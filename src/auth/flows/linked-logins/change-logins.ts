import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { GET_EXTERNAL_LOGINS_REQUEST } from '../../actions';

type Change = () => Promise<unknown>;
type TellFailure = (error: unknown) => void;

/** Links or unlinks a login. However that ends, the list is read again: it alone says what is linked. */
export const changeLogins = (change: Change, tellFailure?: TellFailure) => whilePending(attempt(change, tellFailure));

function* attempt(change: Change, tellFailure?: TellFailure) {
  try {
    yield* call(change);
  } catch (error) {
    yield* checkTimeout(error);
    tellFailure?.(error);
  }
  yield* put(action(GET_EXTERNAL_LOGINS_REQUEST));
}
