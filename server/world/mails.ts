import { now } from './clock';
import type { Seed, World } from './world';

export interface Mail {
  to: string;
  subject: string;
  text: string;
}

/** No mail leaves the machine: each one is kept, for its page and for tests. */
interface SentMail extends Mail {
  onSent: string;
}

declare module './world' {
  interface World {
    /** The newest last. */
    mails: SentMail[];
  }
}

export const mailSeed: Seed = { mails: () => [] };

const MOST_MAILS_KEPT = 200;

export function storeMail(world: World, mail: Mail): void {
  world.mails = [...world.mails.slice(1 - MOST_MAILS_KEPT), { ...mail, onSent: now() }];
}
