import { afterEach, vi } from 'vitest';

/**
 * Runs before every test file. The app catches programming errors and only reports them; here they fail the test in
 * which they happen. A test that provokes one on purpose calls `catchReports`.
 */
const reported = vi.hoisted((): unknown[] => []);

vi.mock(import('@/foundation/reporting/error-reporter'), async (load) => {
  const { ErrorReporter } = await load();
  const captureException = (error: unknown) => {
    reported.push(error);
    ErrorReporter.captureException(error);
  };
  return { ErrorReporter: { ...ErrorReporter, captureException } };
});

afterEach(async () => {
  if (reported.length === 0) return;
  const { isProgrammingError } = await import('@/foundation/reporting/faults');
  const fault = reported.splice(0).find(isProgrammingError);
  if (fault) throw fault;
});
