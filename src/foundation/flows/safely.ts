import { call } from 'typed-redux-saga';
import { reportUncaught } from '@/foundation/reporting/faults';

/** Runs a flow, or a plain function, to its end. A failure that escapes it is reported and goes no further. */
export function* safely<Given extends unknown[]>(flow: (...given: Given) => unknown, ...given: Given) {
  try {
    yield* call(flow, ...given);
  } catch (error) {
    reportUncaught(error);
  }
}
