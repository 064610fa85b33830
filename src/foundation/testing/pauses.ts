import { onTestFinished, vi } from 'vitest';

/** The pauses of the flows are for people: until the test ends, those of these lengths take no time. */
export function skipPauses(...lengthsMs: number[]): void {
  const wait = globalThis.setTimeout;
  const shortened = (act: (...given: unknown[]) => void, ms = 0, ...given: unknown[]) =>
    wait(act, lengthsMs.includes(ms) ? 0 : ms, ...given);
  const timers = vi.spyOn(globalThis, 'setTimeout').mockImplementation(shortened as typeof setTimeout);
  onTestFinished(() => timers.mockRestore());
}
