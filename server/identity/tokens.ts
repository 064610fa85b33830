/*
 * Keeps the sign-ins of accounts as entries of `world.sessions`, to which this code adds hashes of
 * tokens and not the tokens themselves. Opening and refreshing both end in `renew`, whose answer
 * is the one place where the plain tokens appear, so a lost token cannot be looked up again. Later
 * calls hash the token they are given and search the sessions for that hash. Whatever ends a
 * session first replaces the list and then has the connections checked against it.
 */
import { createHash, randomBytes, randomUUID } from 'node:crypto';
import { closeEndedConnections } from '@server/chat/connections';
import type { Account, Session } from '@server/world/accounts';
import type { World } from '@server/world/world';
import type { TokenInfo } from '@/foundation/storage/tokens';

const ACCESS_TOKEN_SECONDS = 3600;

const hashOf = (token: string) => createHash('sha256').update(token).digest('base64');
const newToken = () => randomBytes(32).toString('base64url');

export function openSession(world: World, account: Account): Required<TokenInfo> {
  const session: Session = { id: randomUUID(), sub: account.sub, refreshTokens: [], accessTokens: [] };
  world.sessions.push(session);
  return renew(session);
}

/** Tokens for the session that holds this refresh token. */
export function refreshSession(world: World, refreshToken: string): Required<TokenInfo> | undefined {
  const session = sessionOf(world, refreshToken);
  if (!session) return undefined;
  // Tokens that were given out since stay valid too: an answer may have been lost, or have gone to another browser tab.
  session.refreshTokens = session.refreshTokens.slice(session.refreshTokens.indexOf(hashOf(refreshToken)));
  // With hashes [a, b, c] and the token of b, the slice leaves [b, c] and `renew` makes it [b, c,
  // d]; a finds no session from now on.
  return renew(session);
}

export function closeSession(world: World, refreshToken: string): void {
  const session = sessionOf(world, refreshToken);
  // An unknown token gives no session, and then the filter keeps them all.
  world.sessions = world.sessions.filter((other) => other !== session);
  closeEndedConnections(world);
}

/** Signs an account out on all devices, the chat included, or on all but one. */
export function closeSessionsOf(world: World, { sub }: Account, besides?: Session): void {
  // `besides` is compared by identity, so it has to be the object from the list, not a copy.
  world.sessions = world.sessions.filter((session) => session.sub !== sub || session === besides);
  closeEndedConnections(world);
}

export function sessionOfToken(world: World, accessToken: string): Session | undefined {
  const hash = hashOf(accessToken);
  const now = Date.now();
  // The expiry is tested here because old hashes stay in the session until its next `renew`.
  return world.sessions.find(({ accessTokens }) =>
    accessTokens.some((token) => token.hash === hash && token.expiresAt > now),
  );
}

const sessionOf = (world: World, refreshToken: string) => {
  const hash = hashOf(refreshToken);
  return world.sessions.find(({ refreshTokens }) => refreshTokens.includes(hash));
};

function renew(session: Session): Required<TokenInfo> {
  const now = Date.now();
  const access = newToken();
  const refresh = newToken();
  // Drops what has expired, so the list doesn't grow with each refresh; access tokens that are
  // still good keep working beside the new one.
  session.accessTokens = session.accessTokens.filter(({ expiresAt }) => expiresAt > now);
  session.accessTokens.push({ hash: hashOf(access), expiresAt: now + ACCESS_TOKEN_SECONDS * 1000 });
  session.refreshTokens.push(hashOf(refresh));
  return { access_token: access, refresh_token: refresh, token_type: 'Bearer', expires_in: ACCESS_TOKEN_SECONDS };
}
