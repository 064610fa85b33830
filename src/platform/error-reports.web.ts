export const recordedReports: unknown[] = [];

function record(report: unknown): void {
  recordedReports.push(report);
  if (recordedReports.length > 100) recordedReports.shift();
}

export const errorReports = {
  start(_environment: string): void {},
  captureException: record,
  captureMessage: record,
};
