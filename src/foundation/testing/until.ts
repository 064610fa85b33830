import { vi } from 'vitest';

/** The timeout of waits in tests: short, so that a test written before its code fails soon. `npm test` sets a longer one. */
export const PATIENCE_MS = Number(process.env.TEST_PATIENCE_MS ?? 5000);

/** Retries `check` until it stops throwing. */
export const until = <Result>(check: () => Result) => vi.waitFor(check, { timeout: PATIENCE_MS, interval: 5 });

// Captured at load, because a test may install fake timers.
const realTimeout = setTimeout;

/**
 * Polls in real time, between event-loop turns. Unlike `until`, it does not advance fake timers. Patience counts looks, which
 * are a millisecond apart at least: the first test that opens a screen also compiles it, which may take a busy machine long.
 */
export async function untilInRealTime(hasCome: () => boolean | Promise<boolean>): Promise<void> {
  for (let look = 0; look < PATIENCE_MS; look++) {
    await new Promise((next) => realTimeout(next));
    if (await hasCome()) return;
  }
  throw new Error(`It did not come: ${hasCome}`);
}
