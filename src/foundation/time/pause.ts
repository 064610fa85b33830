/**
 * A pause before something happens: until a dialog opens, until typing has ended, between two steps of a flow. Tests skip
 * these. So what stays for a while, repeats, or limits a wait is no pause, and takes a plain timer.
 *
 * Gives back the way to call it off.
 */
export function afterPause(ms: number, work: () => void): () => void {
  const timer = setTimeout(work, ms);
  return () => clearTimeout(timer);
}

/** The same to wait for; in a flow `yield* call(pause, ms)`. */
export const pause = (ms: number) => new Promise<void>((end) => afterPause(ms, end));
