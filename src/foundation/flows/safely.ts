import { call } from 'typed-redux-saga';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';

/** Runs a flow, or a plain function, to its end. A failure that escapes it is reported and goes no further. */
export function* safely<Given extends unknown[]>(flow: (...given: Given) => unknown, ...given: Given) {
  try {
    yield* call(flow, ...given);
  } catch (error) {
    ErrorReporter.captureException(error);
  }
}
