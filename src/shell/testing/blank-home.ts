import { type ReactNode, useSyncExternalStore } from 'react';

let placed: ReactNode = null;
const listeners = new Set<() => void>();

function listen(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function placeOnHome(view: ReactNode): void {
  placed = view;
  for (const listener of listeners) listener();
}

/** Stands in for the home page, and shows only what a test has placed there. */
export const BlankHome = () => useSyncExternalStore(listen, () => placed);
