import { errorReports } from '@/platform/error-reports';

export const ErrorReporter = {
  captureException: (error: unknown) => errorReports.captureException(error),
  captureMessage: (text: string) => errorReports.captureMessage(text),
};
