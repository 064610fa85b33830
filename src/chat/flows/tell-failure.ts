import { put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { isTimeout } from '@/foundation/http/failure';

/** For a press that would otherwise seem to do nothing. A time-out shows its curtain, any other failure the general message. */
export function* tellFailure(error: unknown) {
  yield* checkTimeout(error);
  if (!isTimeout(error)) yield* put(openGlobalFailModal());
}
