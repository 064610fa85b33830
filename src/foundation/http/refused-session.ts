import { clearAuthTokens, getCachedAuthTokenAsync } from '@/foundation/storage/tokens';

const listeners = new Set<() => void>();

/** Calls the listener when the session can no longer be refreshed. Returns an unsubscribe function. */
export function watchRefusedSession(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Clears tokens that cannot be refreshed. Listeners hear of it only if its user had not signed out anyway. */
export async function dropRefusedSession(): Promise<void> {
  const hadSession = Boolean(await getCachedAuthTokenAsync());
  await clearAuthTokens();
  if (hadSession) for (const listener of listeners) listener();
}
