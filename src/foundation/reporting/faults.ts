import { ErrorReporter } from './error-reporter';
import { logger } from './logger';

/** Whether an error points to a bug. Failed requests and deliberate errors are none of these types. */
export const isProgrammingError = (error: unknown): error is Error =>
  error instanceof TypeError || error instanceof ReferenceError || error instanceof RangeError;

const reported = new WeakSet<Error>();

/**
 * Call it in every `catch` that expects a request or device failure. Bugs land there too, so it sends those to the
 * error reports, and while developing to the console, once per error object. In a test, a bug fails the test.
 */
export function noteFailure(error: unknown): void {
  logger(error);
  if (!isProgrammingError(error) || reported.has(error)) return;
  reported.add(error);
  // Only these: a failed request may hold tokens.
  if (__DEV__) console.error(error);
  ErrorReporter.captureException(error);
}

/** Reports an unexpected error, whatever its type. */
export function reportUncaught(error: unknown): void {
  if (isProgrammingError(error)) noteFailure(error);
  else ErrorReporter.captureException(error);
}
