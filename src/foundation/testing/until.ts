import { vi } from 'vitest';

/** Waits for what flows bring about; a busy machine takes its time. */
export const until = <Result>(check: () => Result) => vi.waitFor(check, { timeout: 4000, interval: 5 });
