import { call, put, select } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { failed } from '@/foundation/flows/outcome';
import type { Action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';

/** Handles a timeout, dispatches the failure action, and returns the error for the screen to show. */
export function* fail(error: unknown, failure: Action) {
  yield* checkTimeout(error);
  yield* put(failure);
  return failed(error);
}

/**
 * Reads what `held` selects. An answer that a change of the user's has overtaken may be older than that, so it is asked
 * for once more.
 */
export function* readLatest<Value>(read: () => Promise<Value>, held: (state: RootState) => unknown) {
  while (true) {
    const before = yield* select(held);
    const value = yield* call(read);
    if ((yield* select(held)) === before) return value;
  }
}
