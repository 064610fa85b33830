import { UncheckedWrite } from './failure';

const listeners = new Set<() => void>();

/** Calls the listener when a write has ended and nobody knows whether it was carried out. Returns an unsubscribe function. */
export function watchOpenEnds(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The error for such an end. What is on show is then read again. */
export function openEnd(message: string): UncheckedWrite {
  for (const listener of listeners) listener();
  return new UncheckedWrite(message);
}
