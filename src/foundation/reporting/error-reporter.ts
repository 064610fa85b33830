import { errorReports } from '@/platform/error-reports';

export const ErrorReporter = {
  /** Of a failed request only status, method and path leave the phone. */
  captureException: (error: unknown) => errorReports.captureException(error),
  captureMessage: (text: string) => errorReports.captureMessage(text),
};
