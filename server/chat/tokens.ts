import { createHmac, timingSafeEqual } from 'node:crypto';
import type { Session } from '@server/world/accounts';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';

/** The token for the chat service: the user's id, signed for one session. It is valid until that session is closed. */
export const chatTokenOf = (world: World, { id }: StoredUser, session: Session): string =>
  `${id}.${createHmac('sha256', world.chatSecret).update(`${id}.${session.id}`).digest('base64url')}`;

export function userOfChatToken(world: World, token: string): StoredUser | undefined {
  const user = world.users.find(({ id }) => id === Number.parseInt(token, 10));
  const given = Buffer.from(token);
  const isFor = (session: Session) => {
    const expected = user && Buffer.from(chatTokenOf(world, user, session));
    return expected?.length === given.length && timingSafeEqual(given, expected);
  };
  return world.sessions.some((session) => session.sub === user?.sub && isFor(session)) ? user : undefined;
}
