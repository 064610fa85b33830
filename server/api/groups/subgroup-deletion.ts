import { hasStarted } from '@server/world/events';
import { removeGroup } from '@server/world/group-lifecycle';
import { groupsOfClub, type StoredGroup } from '@server/world/groups';
import { allMembersOf, BELONGING, clubPerson, membershipOf } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import { EMemberStatus } from '@/foundation/enums';
import { announceCancelled } from '../events/notify';
import { admitMember } from '../members/membership-changes';

const { Invited, Requested } = EMemberStatus;

/** The members of a subgroup belong to the club's main group too. Those who were never added there are added now. */
function keepMembers(world: World, subgroup: StoredGroup, parent: StoredGroup, by: StoredUser): void {
  for (const { id, status } of allMembersOf(world, subgroup.id)) {
    const person = clubPerson(world, id);
    const known = membershipOf(world, parent.id, id)?.status ?? Requested;
    if (person && BELONGING.includes(status) && known === Requested)
      admitMember(world, parent.id, person, by, status === Invited);
  }
}

/** Deletes a subgroup: its members stay in the club's main group, and those who were coming to its events hear of it. */
export function deleteSubgroup(world: World, subgroup: StoredGroup, by: StoredUser): void {
  const parent = groupsOfClub(world, subgroup.clubId).find(({ isPrimary }) => isPrimary);
  if (!parent) throw new Error('The club has no main group.');
  keepMembers(world, subgroup, parent, by);
  const calledOff = world.events.filter(
    (event) => event.groupId === subgroup.id && !event.isCanceled && !hasStarted(event),
  );
  announceCancelled(world, calledOff, parent.id, by.id);
  removeGroup(world, subgroup.id, by.id);
  // Notices that led to the subgroup's page, such as those to its coaches, lead to the main group's.
  for (const { metaData } of world.notifications)
    if (metaData.url === `/groups/${subgroup.id}`) metaData.url = `/groups/${parent.id}`;
}
