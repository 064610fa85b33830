import { ownMembers, readsTalkOf } from '@server/core/guards';
import { forbidden, notFound } from '@server/core/refusal';
import type { StoredDiscussion } from '@server/world/discussions';
import type { GroupMember } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';

/** The member that the caller acts as. */
export const actorBody = z.object({ memberId: z.int() });

/** The text of a discussion or comment. */
export const messageText = z.string().trim().min(1).max(1000);

export function discussionOf(world: World, discussionId: number, groupId?: number): StoredDiscussion {
  const discussion = world.discussions.find(({ id }) => id === discussionId);
  if (!discussion || (groupId !== undefined && discussion.groupId !== groupId)) throw notFound();
  return discussion;
}

export function readableDiscussion(
  world: World,
  user: StoredUser,
  ...named: [discussionId: number, groupId?: number]
): StoredDiscussion {
  const discussion = discussionOf(world, ...named);
  if (!readsTalkOf(world, user, discussion.groupId)) throw forbidden();
  return discussion;
}

/**
 * The member that the caller acts as. The app sends its member of the group that is open, but a notification can lead
 * to a discussion of another group: then the caller's member in that group is used.
 */
export function actorIn(world: World, user: StoredUser, groupId: number, memberId: number): GroupMember {
  const own = ownMembers(world, user, groupId);
  const actor = own.find(({ id }) => id === memberId) ?? own[0];
  if (!actor || !world.members.some(({ id, userId }) => id === memberId && userId === user.id)) throw forbidden();
  return actor;
}
