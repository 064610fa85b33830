import { call } from 'typed-redux-saga';
import { reportUncaught } from '@/foundation/reporting/faults';

/** Runs a flow or a plain function. Uncaught errors are reported, not rethrown. */
export function* safely<Given extends unknown[]>(flow: (...given: Given) => unknown, ...given: Given) {
  try {
    yield* call(flow, ...given);
  } catch (error) {
    reportUncaught(error);
  }
}
