const listeners = new Set<() => void>();

/** Returns an unsubscribe function. */
export function watchReadAgain(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The screen on show may hold what is gone, so it reads its data again, as when the user returns to it. */
export function readAgain(): void {
  for (const listener of listeners) listener();
}
