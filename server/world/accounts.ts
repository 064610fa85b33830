import { randomUUID } from 'node:crypto';
import { CONSENT_PEOPLE } from '@server/identity/consent-people';
import type { ExternalPerson } from '@server/identity/external-token';
import type { ExternalLogin, LoginLogInfo } from '@/auth/records';
import { COACH, ORGANISER, PARENT, PLAYER } from './people';
import type { Seed, World } from './world';

/** An account at the identity server. Its owner's name, picture and places are the profile, which may not exist yet. */
export interface Account {
  /** The subject id. */
  sub: string;
  /** Also the user name. Empty when an outside provider shared none. */
  email: string;
  emailConfirmed: boolean;
  /** See `identity/passwords.ts`; null for an account that signs in with outside providers only. */
  passwordHash: string | null;
}

/** One sign-in with the tokens issued for it since. Only their SHA-256 hashes are stored. */
export interface Session {
  id: string;
  sub: string;
  refreshTokens: string[];
  accessTokens: { hash: string; expiresAt: number }[];
}

interface StoredExternalLogin extends ExternalLogin {
  sub: string;
}

/** A code that was mailed to somebody, to prove who reads that address. */
export interface MailedCode {
  sub: string;
  purpose: 'resetPassword' | 'confirmEmail';
  email: string;
  code: string;
  expiresAt: number;
  triesLeft: number;
}

interface StoredLogin extends LoginLogInfo {
  sub: string;
  onCreated: string;
}

declare module './world' {
  interface World {
    accounts: Account[];
    sessions: Session[];
    externalLogins: StoredExternalLogin[];
    codes: MailedCode[];
    /** The log of sign-ins: place, platform and app version. */
    logins: StoredLogin[];
  }
}

/** The password of every sample account is "quorvel1"; hashed beforehand, since hashing is slow on purpose. */
const SAMPLE_PASSWORD_HASH = 'm8TkKcUl24Ck20WTkyZ/xg==.1fcznkHPEQ59BdSAVyiEtbTawlNWAjNm6MIo41ZDYKo=';

const sample = (name: string): Account => ({
  sub: `sample-${name}`,
  email: `${name}@quorvel.test`,
  emailConfirmed: true,
  passwordHash: SAMPLE_PASSWORD_HASH,
});

/** The subject ids of the users that people can sign in as. */
export const SAMPLE_SUBS: Partial<Record<number, string>> = {
  [ORGANISER]: 'sample-organiser',
  [PLAYER]: 'sample-player',
  [PARENT]: 'sample-parent',
  [COACH]: 'sample-coach',
};

const sampleLogin = ({ provider, subject }: ExternalPerson, name: string): StoredExternalLogin => ({
  sub: `sample-${name}`,
  loginProvider: provider,
  providerKey: subject,
});

export const accountSeed: Seed = {
  // The last has no profile yet.
  accounts: () => ['organiser', 'player', 'parent', 'coach', 'new'].map(sample),
  sessions: () => [],
  externalLogins: () => [sampleLogin(CONSENT_PEOPLE.leo, 'player'), sampleLogin(CONSENT_PEOPLE.maya, 'organiser')],
  codes: () => [],
  logins: () => [],
};

export function findAccount(world: World, email: string): Account | undefined {
  const wanted = email.trim().toLowerCase();
  return world.accounts.find((account) => wanted && account.email.toLowerCase() === wanted);
}

export function addAccount(world: World, details: Omit<Account, 'sub'>): Account {
  const account = { sub: randomUUID(), ...details };
  world.accounts.push(account);
  return account;
}
