import { put } from 'typed-redux-saga';
import { isTimeout } from '@/foundation/http/failure';
import { action } from '@/foundation/store/actions';
import { SHOW_TIMEOUT_CURTAIN } from './actions';

/** Every flow hands the failure of a request to this step before it puts its own failure action. */
export function* checkTimeout(error: unknown) {
  if (isTimeout(error)) yield* put(action(SHOW_TIMEOUT_CURTAIN));
}
