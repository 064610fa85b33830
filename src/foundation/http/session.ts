import { NothingToTell } from '@/foundation/flows/outcome';
import { getSessionNumber, watchSessionEnd } from '@/foundation/storage/tokens';

/** Whoever began this work has signed out meanwhile: it stops, and nobody is told. */
export class SessionEnded extends NothingToTell {
  override name = 'SessionEnded';
}

/**
 * Keeps work that has several steps from going on as somebody else. Call it where the work begins; what it returns throws once
 * that session is over, so call that before each further step.
 */
export function holdSession(): () => void {
  const session = getSessionNumber();
  return () => {
    if (getSessionNumber() !== session) throw new SessionEnded();
  };
}

/** Waits for work no longer than the session lasts: then it rejects at once, and nothing that hangs keeps the next user waiting. */
export function untilSessionEnds<Result>(work: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stop = watchSessionEnd(() => reject(new SessionEnded()));
    work.then(resolve, reject).finally(stop);
  });
}
