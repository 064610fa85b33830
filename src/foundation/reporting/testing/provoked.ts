import { onTestFinished, vi } from 'vitest';
import { ErrorReporter } from '../error-reporter';

/** For a test that provokes a programming error: keeps the error from failing the test, and from the console. */
export function catchReports() {
  const report = vi.spyOn(ErrorReporter, 'captureException').mockImplementation(() => undefined);
  const shown = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  onTestFinished(() => {
    report.mockRestore();
    shown.mockRestore();
  });
  return { report, shown };
}
