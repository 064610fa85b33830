import { createHmac, timingSafeEqual } from 'node:crypto';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';

/**
 * The token for the chat service: the user's id, signed. It is valid until all of the account's sessions are closed.
 */
export function chatTokenOf(world: World, { id, sub }: StoredUser): string {
  const round = world.accounts.find((account) => account.sub === sub)?.timesLockedOut ?? 0;
  return `${id}.${createHmac('sha256', world.chatSecret).update(`${id}.${round}`).digest('base64url')}`;
}

export function userOfChatToken(world: World, token: string): StoredUser | undefined {
  const user = world.users.find(({ id }) => id === Number.parseInt(token, 10));
  if (!user) return undefined;
  const given = Buffer.from(token);
  const expected = Buffer.from(chatTokenOf(world, user));
  return given.length === expected.length && timingSafeEqual(given, expected) ? user : undefined;
}
