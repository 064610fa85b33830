import { put } from 'typed-redux-saga';
import { isTimeout } from '@/foundation/http/failure';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { SHOW_TIMEOUT_CURTAIN } from './actions';

/** Every flow hands the failure of a request to this step before it puts its own failure action. It notes the failure too. */
export function* checkTimeout(error: unknown) {
  noteFailure(error);
  if (isTimeout(error)) yield* put(action(SHOW_TIMEOUT_CURTAIN));
}
