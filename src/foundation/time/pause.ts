/**
 * Runs `work` after a delay (before a dialog opens, after typing, between steps of a flow) and returns a cancel
 * function. Tests skip these delays, so use a plain timer for display durations, polling and timeouts.
 */
export function afterPause(ms: number, work: () => void): () => void {
  const timer = setTimeout(work, ms);
  return () => clearTimeout(timer);
}

/** `afterPause` as a promise; in a flow: `yield* call(pause, ms)`. */
export const pause = (ms: number) => new Promise<void>((end) => afterPause(ms, end));
