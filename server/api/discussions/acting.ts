import { ownMembers } from '@server/core/guards';
import { forbidden, notFound } from '@server/core/refusal';
import type { StoredDiscussion } from '@server/world/discussions';
import type { GroupMember } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';

/** Who acts, in the body of a call. */
export const acting = z.object({ memberId: z.int() });

/** What people write. */
export const written = z.string().trim().min(1).max(1000);

export function discussionOf(world: World, discussionId: number, groupId?: number): StoredDiscussion {
  const discussion = world.discussions.find(({ id }) => id === discussionId);
  if (!discussion || (groupId !== undefined && discussion.groupId !== groupId)) throw notFound();
  return discussion;
}

/**
 * The member as whom somebody acts. The app names the one of the group that is open, but a notification may lead to the
 * discussion of another group: there the user acts as the own member of that one.
 */
export function actorIn(world: World, user: StoredUser, groupId: number, memberId: number): GroupMember {
  const own = ownMembers(world, user, groupId);
  const actor = own.find(({ id }) => id === memberId) ?? own[0];
  if (!actor || !world.members.some(({ id, userId }) => id === memberId && userId === user.id)) throw forbidden();
  return actor;
}
