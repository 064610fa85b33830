import { type FailedRequest, failedRequest } from './failed-request';
import { addRecord } from './last-records';

interface ErrorReport {
  name?: string;
  message: string;
  stack?: string;
  request?: FailedRequest;
}

/** The browser version sends nothing; it keeps the latest entries here for inspection. */
export const recordedReports: ErrorReport[] = [];

export const errorReports = {
  start(_environment: string, _dsn: string): void {},
  captureException(error: unknown): void {
    const { name, message, stack } = error instanceof Error ? error : new Error(String(error));
    addRecord(recordedReports, { name, message, stack, request: failedRequest(error) });
  },
  captureMessage(message: string): void {
    addRecord(recordedReports, { message });
  },
};
