import { isAdminOf } from '@server/core/guards';
import type { StoredGroup } from '@server/world/groups';
import { BELONGING, type GroupMember, memberIn } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import { EMemberStatus, ERole } from '@/foundation/enums';

/** Only admins see who has asked to join or was removed. */
export const isVisibleTo = (
  world: World,
  user: StoredUser,
  { groupId, status }: Pick<GroupMember, 'groupId' | 'status'>,
) => BELONGING.includes(status) || isAdminOf(world, user, groupId);

/** Whether a member, who must be the user's own, runs a group: as its admin, or as an admin of the whole club. */
export function managesGroup(world: World, user: StoredUser, memberId: number, { id, clubId }: StoredGroup): boolean {
  const primary = world.groups.find((group) => group.clubId === clubId && group.isPrimary);
  return [id, primary?.id ?? id].some((groupId) => {
    const member = memberIn(world, groupId, memberId);
    return member?.userId === user.id && member.status === EMemberStatus.Enabled && member.roles.includes(ERole.Admin);
  });
}
