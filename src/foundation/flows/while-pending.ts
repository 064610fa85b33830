import { put, type SagaGenerator } from 'typed-redux-saga';
import { PENDING_END, PENDING_START } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';

/** Shows the spinner until the work ends, fails or is cancelled: `const answer = yield* whilePending(ask(email))`. */
export function* whilePending<Result>(work: SagaGenerator<Result>) {
  yield* put(action(PENDING_START));
  try {
    return yield* work;
  } finally {
    yield* put(action(PENDING_END));
  }
}
