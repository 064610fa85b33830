import { readJwt, signJwt } from '@server/core/jwt';
import type { Session } from '@server/world/accounts';
import { type StoredUser, userById } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { refused } from './errors';

const claims = z.object({
  user_id: z.string(),
  session: z.string(),
  /** When it was issued and when it ends, in seconds since 1970. Ours only end with their session. */
  iat: z.number(),
  exp: z.number().optional(),
});

/** The token for the chat service. It names the session that asked for it, and ends with it. */
export const chatTokenOf = (world: World, { id }: StoredUser, session: Session): string =>
  signJwt({ user_id: String(id), session: session.id, iat: Date.now() / 1000 }, world.chatSecret);

/** The user whose token it is. Refuses a token that is not valid, or no longer. */
export function userOfToken(world: World, token: string): StoredUser {
  if (token.split('.').length !== 3) throw refused(5, 'The token is no JSON Web Token.');
  const { data } = claims.safeParse(readJwt(token, world.chatSecret));
  if (!data) throw refused(43, "The token's signature is wrong.");
  const { user_id, session, iat, exp = Number.POSITIVE_INFINITY } = data;
  const user = userById(world, Number(user_id));
  if (!user) throw refused(16, 'The user is deleted.');
  const { endedTokensUntil = 0 } = world.chatSettings;
  const isOpen = world.sessions.some(({ id, sub }) => id === session && sub === user.sub);
  if (!isOpen || iat < endedTokensUntil || exp <= Date.now() / 1000) throw refused(40, 'The token has ended.');
  return user;
}

/** What comes with every call and every connection. */
interface Credentials {
  key: string | null;
  type: string | null;
  token: string | null;
}

/** The user who calls or connects. Refuses a wrong key and a token that is not valid. */
export function userOf(world: World, { key, type, token }: Credentials): StoredUser {
  if (key !== process.env.EXPO_PUBLIC_STREAM_KEY) throw refused(2, 'The "api_key" is wrong.');
  if (type !== 'jwt' || !token) throw refused(5, 'The token or its type is missing.');
  return userOfToken(world, token);
}
