import { put, type SagaGenerator } from 'typed-redux-saga';
import { PENDING_END, PENDING_START } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';

/** Shows the spinner while the work runs: `const answer = yield* whilePending(ask(email))`. It goes however the work ends. */
export function* whilePending<Result>(work: SagaGenerator<Result>) {
  yield* put(action(PENDING_START));
  try {
    return yield* work;
  } finally {
    yield* put(action(PENDING_END));
  }
}
