import { call, put, type SagaGenerator } from 'typed-redux-saga';
import { PENDING_END, PENDING_START } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';

/**
 * Shows the spinner until the work ends, fails or is cancelled: `const answer = yield* whilePending(ask(email))`. It needs its own
 * `call`: if a generator yields while it is being cancelled, the one that delegates to it by `yield*` runs on.
 */
export const whilePending = <Result>(work: SagaGenerator<Result>) =>
  call(function* () {
    yield* put(action(PENDING_START));
    try {
      return yield* work;
    } finally {
      yield* put(action(PENDING_END));
    }
  });
