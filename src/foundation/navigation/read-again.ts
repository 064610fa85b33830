function signal() {
  const listeners = new Set<() => void>();
  return {
    /** Returns an unsubscribe function. */
    watch(listener: () => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    give(): void {
      for (const listener of listeners) listener();
    },
  };
}

const shown = signal();
const known = signal();

/** Has the screen on show read its data again, for instance after a deletion that the screen doesn't know of. */
export const readAgain = shown.give;
export const watchReadAgain = shown.watch;

/** Has the app read everything again, since what it knows may be outdated, such as the user's rights. */
export const readAllAgain = known.give;
export const watchReadAllAgain = known.watch;
