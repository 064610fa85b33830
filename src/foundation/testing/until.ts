import { vi } from 'vitest';

/** How long a test waits for something to happen. A busy machine takes its time; only a test that fails pays for it. */
export const PATIENCE_MS = 10_000;

/** Waits for what flows bring about. */
export const until = <Result>(check: () => Result) => vi.waitFor(check, { timeout: PATIENCE_MS, interval: 5 });
