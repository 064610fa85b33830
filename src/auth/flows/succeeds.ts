import { call } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';

/** Makes a call and tells whether it succeeded. Of the failures, the app itself shows the time-out only. */
export function* succeeds(act: () => Promise<unknown>) {
  try {
    yield* call(act);
    return true;
  } catch (error) {
    yield* checkTimeout(error);
    return false;
  }
}
