import { sum } from '@server/core/lists';
import type { StoredGroup } from '@server/world/groups';
import { groupsOfClub } from '@server/world/groups';
import { adminIdsOfGroup, allMembersOf, BELONGING, userIdsOfGroup } from '@server/world/members';
import { userById } from '@server/world/users';
import type { World } from '@server/world/world';
import type { GroupInfo } from '@/groups/records';

/** The average of a group's reviews, and how many there are. */
export function ratingOf({ reviews }: World, groupId: number): Pick<GroupInfo, 'point' | 'reviewsCount'> {
  const points = reviews.filter((review) => review.groupId === groupId).map(({ point }) => point);
  return { point: sum(points) / (points.length || 1), reviewsCount: points.length };
}

export function groupRecord(world: World, { clubId, representativeId, ...group }: StoredGroup): GroupInfo {
  // A representative who has left can't answer for the group any more. Its owner does, who is the first admin.
  const [owner = representativeId] = adminIdsOfGroup(world, group.id);
  const hasLeft = !userIdsOfGroup(world, group.id).has(representativeId);
  const representative = userById(world, hasLeft ? owner : representativeId);
  return {
    ...group,
    ...ratingOf(world, group.id),
    club: {
      id: clubId,
      name: world.clubs.find(({ id }) => id === clubId)?.name ?? '',
      groupsCount: groupsOfClub(world, clubId).length,
    },
    // The app uses this count as the page size when it loads all members.
    membersCount: allMembersOf(world, group.id).filter(({ status }) => BELONGING.includes(status)).length,
    representative: representative && {
      id: representative.id,
      firstName: representative.firstName,
      lastName: representative.lastName,
    },
  };
}
