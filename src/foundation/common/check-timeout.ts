import { put } from 'typed-redux-saga';
import { isTimeout } from '@/foundation/http/failure';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { SHOW_TIMEOUT_CURTAIN } from './actions';

/** Logs a failed request and shows the timeout curtain if it timed out. Flows call it before their failure action. */
export function* checkTimeout(error: unknown) {
  noteFailure(error);
  if (isTimeout(error)) yield* put(action(SHOW_TIMEOUT_CURTAIN));
}
