import { RequestFailure } from '@/foundation/http/failure';
import { errorReports } from '@/platform/error-reports';

export const ErrorReporter = {
  captureException: (error: unknown) => errorReports.captureException(withoutData(error)),
  captureMessage: (text: string) => errorReports.captureMessage(text),
};

/** Errors carry whole requests, with passwords, tokens and addresses in them: only this much of one leaves the phone. */
function withoutData(error: unknown): Error {
  if (!(error instanceof Error)) return new Error(String(error));
  const report = new Error(error instanceof RequestFailure ? `${error.message} ${trace(error)}` : error.message);
  report.name = error.name;
  report.stack = error.stack;
  return report;
}

function trace({ config, response }: RequestFailure) {
  const path = config?.url.replace(/^\w+:\/\/[^/]*/, '').replace(/[?#].*/s, '');
  return `(${[response?.status, config?.method.toUpperCase(), path].filter(Boolean).join(' ')})`;
}
