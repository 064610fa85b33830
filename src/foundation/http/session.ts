import { NothingToTell } from '@/foundation/flows/outcome';
import { getSessionNumber, watchSessionEnd } from '@/foundation/storage/tokens';

/** The user has signed out while this work was under way: it stops, and nobody is told. */
export class SessionEnded extends NothingToTell {
  override name = 'SessionEnded';
}

/**
 * Keeps work that has several steps from going on as another user. Call it where the work begins, and call the function that it
 * returns before each further step: it throws once the session is over.
 */
export function holdSession(): () => void {
  const session = getSessionNumber();
  return () => {
    if (getSessionNumber() !== session) throw new SessionEnded();
  };
}

/** Waits for work, but no longer than the session lasts: then it rejects at once, so that the next user need not wait for it. */
export function untilSessionEnds<Result>(work: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stop = watchSessionEnd(() => reject(new SessionEnded()));
    work.then(resolve, reject).finally(stop);
  });
}
