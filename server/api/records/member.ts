import { NO_TIME } from '@server/world/clock';
import { BELONGING, type GroupMember } from '@server/world/members';
import { fullName } from '@server/world/users';
import type { World } from '@server/world/world';
import type { MemberInfo } from '@/members/records';

/** What both ways of reading a member have in common. */
function common({ clubId, memberUsers, dateOfBirth, ...member }: GroupMember): MemberInfo {
  // A member made from a profile may carry the profile's `NO_TIME` for a missing date.
  return { ...member, dateOfBirth: dateOfBirth === NO_TIME ? null : dateOfBirth, fullName: fullName(member) };
}

/** A member as lists hold it: with the primary contact, and the groups of the club that it belongs to. */
export const memberRecord = (world: World, member: GroupMember): MemberInfo => ({
  ...common(member),
  memberUser: member.memberUsers.find(({ isPrimary }) => isPrimary) ?? member.memberUsers[0],
  groups: world.memberships
    .filter(({ memberId, status }) => memberId === member.id && BELONGING.includes(status))
    .map(({ groupId }) => ({ id: groupId })),
});

/** A member read alone: with all contacts. */
export const memberDetails = (member: GroupMember): MemberInfo => ({
  ...common(member),
  memberUsers: member.memberUsers,
});
