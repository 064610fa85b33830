import { put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { isTimeout } from '@/foundation/http/failure';

/** Shows a failure to the user: the timeout screen for a timeout, otherwise the general error dialog. */
export function* tellFailure(error: unknown) {
  yield* checkTimeout(error);
  if (!isTimeout(error)) yield* put(openGlobalFailModal());
}
