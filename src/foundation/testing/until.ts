import { vi } from 'vitest';

/** How long a test waits for something to happen. A busy machine takes its time; only a test that fails pays for it. */
export const PATIENCE_MS = 10_000;

/** Waits for what flows bring about. */
export const until = <Result>(check: () => Result) => vi.waitFor(check, { timeout: PATIENCE_MS, interval: 5 });

// Taken now: a test may stop the clock.
const realTimeout = setTimeout;

/**
 * Waits until something has come, and leaves a stopped clock where it stands, which `until` moves on with each look. It looks
 * only between two turns, when all that needs no answer and no timer has run.
 */
export async function untilInRealTime(hasCome: () => boolean | Promise<boolean>): Promise<void> {
  const end = vi.getRealSystemTime() + PATIENCE_MS;
  do {
    await new Promise((next) => realTimeout(next));
    if (await hasCome()) return;
  } while (vi.getRealSystemTime() < end);
  throw new Error(`It did not come: ${hasCome}`);
}
