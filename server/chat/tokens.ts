import { createHash, randomBytes } from 'node:crypto';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';

/** A user's devices each keep one; older ones end. */
const MOST_TOKENS = 10;

const hashOf = (token: string) => createHash('sha256').update(token).digest('base64');

export function newChatToken(world: World, userId: number): string {
  const token = randomBytes(32).toString('base64url');
  const mine = world.chatTokens.filter((known) => known.userId === userId);
  const ended = new Set(mine.slice(0, Math.max(0, mine.length - MOST_TOKENS + 1)));
  world.chatTokens = world.chatTokens.filter((known) => !ended.has(known));
  world.chatTokens.push({ userId, hash: hashOf(token) });
  return token;
}

export function userOfChatToken(world: World, token: string): StoredUser | undefined {
  const hash = hashOf(token);
  const owner = world.chatTokens.find((known) => known.hash === hash)?.userId;
  return world.users.find(({ id }) => id === owner);
}
