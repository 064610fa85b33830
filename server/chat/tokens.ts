import { createHmac, timingSafeEqual } from 'node:crypto';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';

/** With it a user connects to the chat service: the id, signed by the back end. */
export const chatTokenOf = (world: World, userId: number): string =>
  `${userId}.${createHmac('sha256', world.chatSecret).update(String(userId)).digest('base64url')}`;

export function userOfChatToken(world: World, token: string): StoredUser | undefined {
  const user = world.users.find(({ id }) => id === Number.parseInt(token, 10));
  if (!user) return undefined;
  const given = Buffer.from(token);
  const expected = Buffer.from(chatTokenOf(world, user.id));
  return given.length === expected.length && timingSafeEqual(given, expected) ? user : undefined;
}
