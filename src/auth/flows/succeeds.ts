import { call } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';

/** Makes a request and returns whether it succeeded. Timeouts are handled here; other errors are not shown. */
export function* succeeds(act: () => Promise<unknown>) {
  try {
    yield* call(act);
    return true;
  } catch (error) {
    yield* checkTimeout(error);
    return false;
  }
}
