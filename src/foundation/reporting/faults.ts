import { ErrorReporter } from './error-reporter';
import { logger } from './logger';

/** What the engine throws at a slip in the code. A request that fails, or a step that gives up, throws none of these. */
export const isProgrammingError = (error: unknown): error is Error =>
  error instanceof TypeError || error instanceof ReferenceError || error instanceof RangeError;

const reported = new WeakSet<Error>();

/**
 * For a `catch` that expects a failed request or a failed device: a slip in the code lands there too, and must not vanish.
 * It goes to the error reports, once however many hands it passes through.
 */
export function noteFailure(error: unknown): void {
  logger(error);
  if (!isProgrammingError(error) || reported.has(error)) return;
  reported.add(error);
  ErrorReporter.captureException(error);
}

/** For an error that nobody expected: it is reported whatever its kind. */
export function reportUncaught(error: unknown): void {
  if (isProgrammingError(error)) noteFailure(error);
  else ErrorReporter.captureException(error);
}
