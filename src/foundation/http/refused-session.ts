import { clearAuthTokens, getCachedAuthTokenAsync } from '@/foundation/storage/tokens';

const listeners = new Set<() => void>();

/** Tells when the stored tokens have turned out to be of no use any more. Gives back the way to stop listening. */
export function watchRefusedSession(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Forgets tokens that cannot be renewed. The calls that were waiting find none, and tell nobody a second time. */
export async function dropRefusedSession(): Promise<void> {
  const hadSession = Boolean(await getCachedAuthTokenAsync());
  await clearAuthTokens();
  if (hadSession) for (const listener of listeners) listener();
}
