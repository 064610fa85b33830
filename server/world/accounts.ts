import type { Parts, World } from './world';

/** An account at the identity server. Its owner's name, picture and places are the profile, which may not exist yet. */
export interface Account {
  /** The subject id. */
  sub: string;
  /** Also the user name. */
  email: string;
  emailConfirmed: boolean;
  /** See `identity/passwords.ts`; null for an account that signs in with outside providers only. */
  passwordHash: string | null;
}

/** One sign-in and what came of it by refreshing. Tokens are kept as their SHA-256 only. */
export interface Session {
  sub: string;
  refreshTokens: string[];
  accessTokens: { hash: string; expiresAt: number }[];
}

declare module './world' {
  interface World {
    accounts: Account[];
    sessions: Session[];
  }
}

/** The password of every sample account is "quorvel1"; computed beforehand, since hashing is slow on purpose. */
const SAMPLE_PASSWORD_HASH = 'm8TkKcUl24Ck20WTkyZ/xg==.1fcznkHPEQ59BdSAVyiEtbTawlNWAjNm6MIo41ZDYKo=';

const sample = (sub: string, email: string): Account => ({
  sub,
  email,
  emailConfirmed: true,
  passwordHash: SAMPLE_PASSWORD_HASH,
});

export const accountParts: Parts = {
  accounts: () => [
    sample('sub-organiser', 'organiser@quorvel.test'),
    sample('sub-player', 'player@quorvel.test'),
    sample('sub-parent', 'parent@quorvel.test'),
    sample('sub-coach', 'coach@quorvel.test'),
    sample('sub-new', 'new@quorvel.test'),
  ],
  sessions: () => [],
};

const sameEmail = (email: string) => {
  const wanted = email.trim().toLowerCase();
  return (account: Account) => account.email.toLowerCase() === wanted;
};

export const findAccount = (world: World, email: string) => world.accounts.find(sameEmail(email));
