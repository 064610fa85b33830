/*
 * Creates clubs, and lists, adds, reorders, changes and removes the groups within them. A club has
 * no rights of its own: adding and reordering depend on managing its main group, while changing
 * and removing need an admin of the group itself. Routes that name both a club and a group also
 * check that the two belong together. The checks run before the first write, so a refused call
 * leaves the world as it was.
 */
import { groupAdmin, withProfile } from '@server/core/guards';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { updateGroupChat } from '@server/world/chats';
import { personInClub } from '@server/world/club-people';
import { addGroup } from '@server/world/group-lifecycle';
import type { StoredGroup } from '@server/world/groups';
import { groupsOfClub } from '@server/world/groups';
import { groupIdsOf, membersOf } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { EAgeGroup, EGroupPrivacy, EYouthGroup } from '@/foundation/enums';
import { managesGroup } from '../members/rights';
import { groupRecord } from '../records/group';
import { changedGroupBody, newGroupBody, newSubgroupsBody, withCatalogue } from './body';
import { deleteSubgroup } from './subgroup-deletion';

/** The club's main group. The member that the call claims to act as must be its admin. */
function managedClub(world: World, user: StoredUser, clubId: number, adminId: number): StoredGroup {
  // A club without a main group, or an unknown club id, is refused in the same way as a caller
  // without the right.
  const primary = groupsOfClub(world, clubId).find(({ isPrimary }) => isPrimary);
  if (!primary || !managesGroup(world, user, adminId, primary)) throw forbidden();
  return primary;
}

function groupOfClub(world: World, { clubId, groupId }: { clubId: number; groupId: number }): StoredGroup {
  // Searching within the club means that a group of another club counts as not found, even if the
  // caller is its admin.
  const group = groupsOfClub(world, clubId).find(({ id }) => id === groupId);
  if (!group) throw notFound();
  return group;
}

/** A subgroup begins as a copy of its club's main group, for an age of its own. */
function subgroupOf(
  parent: StoredGroup,
  { name, youthGroup, groupPrivacy }: z.infer<typeof newSubgroupsBody>['groups'][number],
) {
  // The age group follows from the youth group, so the two cannot disagree: `None` makes an adult
  // group, any other value a youth group. The other filters, such as sports, come from the parent.
  const isYouth = youthGroup !== EYouthGroup.None;
  return {
    ...parent,
    name,
    description: '',
    isPrimary: false,
    groupPrivacy: groupPrivacy ?? EGroupPrivacy.Private,
    filters: { ...parent.filters, youthGroup, ageGroup: isYouth ? EAgeGroup.Youth : EAgeGroup.Adult },
  };
}

/** A club is created together with its primary group, and can have subgroups. */
export const clubRoutes: Route[] = [
  post('5.8', '/clubs', { who: withProfile, body: newGroupBody }, ({ world, user, body }) => {
    // Resolved before the club is stored, because an unknown sport or topic throws and would
    // otherwise leave a club without a group.
    const filters = withCatalogue(body.filters);
    const club = { id: newId(world), name: body.name };
    world.clubs.push(club);
    const details = { ...body, filters, clubId: club.id, isPrimary: true, representativeId: user.id };
    // The creator first becomes a person in the club, whose id `addGroup` needs. The answer is the
    // id of the new group, not of the club.
    return addGroup(world, personInClub(world, club.id, user).id, details).id;
  }),
  // Closed groups are shown to the club's own people.
  get('5.8', '/clubs/#clubId/groups', { who: withProfile }, ({ world, user, params }) => {
    const groups = groupsOfClub(world, params.clubId);
    const own = groupIdsOf(world, user.id);
    // Belonging to a single group of the club is enough to see all its closed ones.
    const isInside = groups.some(({ id }) => own.has(id));
    return groups
      .filter(({ groupPrivacy }) => isInside || groupPrivacy !== EGroupPrivacy.Closed)
      .map((group) => groupRecord(world, group));
  }),
  post(
    '5.8',
    '/clubs/#clubId/groups',
    { who: withProfile, body: newSubgroupsBody },
    ({ world, user, params, body }) => {
      const parent = managedClub(world, user, params.clubId, body.memberId);
      const added = body.groups.map((subgroup) =>
        addGroup(world, body.memberId, { ...subgroupOf(parent, subgroup), representativeId: user.id }),
      );
      return { items: added.map((group) => groupRecord(world, group)) };
    },
  ),
  // Reorders the club's groups. Every list of groups follows the order of `world.groups`.
  put(
    '5.2',
    '/clubs/#clubId/groups',
    { who: withProfile, body: z.object({ adminId: z.int(), groups: z.array(z.int()) }) },
    ({ world, user, params, body }) => {
      // Called only for its check; the main group that it returns is not needed here.
      managedClub(world, user, params.clubId, body.adminId);
      // Repeated ids count once. An id from outside the club throws here, before the order is
      // touched.
      const inOrder = [...new Set(body.groups)].map((groupId) => groupOfClub(world, { ...params, groupId }));
      const moved = new Set(inOrder);
      // Only the places of the named groups are refilled, in the new order, and all others stay
      // put. With A, X, B, C stored and C, A sent, the result is C, X, B, A. `moved` is a separate
      // set because `inOrder` is emptied along the way.
      world.groups = world.groups.map((group) => (moved.has(group) ? (inOrder.shift() ?? group) : group));
      return true;
    },
  ),
  put(
    '5.8',
    '/clubs/#clubId/groups/#groupId',
    { who: groupAdmin, body: changedGroupBody },
    ({ world, params, body }) => {
      // The guard looks at the group alone, so this makes sure that it belongs to the club in the
      // path.
      const group = groupOfClub(world, params);
      const { representativeId, filters, ...changed } = body;
      const isKnown = membersOf(world, group.id).some(({ userId }) => userId && userId === representativeId);
      // A new representative must be a member with a user id. The present one may be sent again
      // even after leaving the group, so that other changes still go through.
      if (representativeId && representativeId !== group.representativeId && !isKnown)
        throw badInput('Only a member can represent the group.');
      // The photo is named explicitly so that leaving it out clears the old one, as
      // `Object.assign` skips a missing key. A missing representative keeps the present one, and
      // merging the filters keeps stored fields that this body lacks, such as skill level and
      // amenities.
      Object.assign(group, changed, {
        photo: changed.photo,
        representativeId: representativeId || group.representativeId,
        filters: { ...group.filters, ...withCatalogue(filters) },
      });
      const club = world.clubs.find(({ id }) => id === group.clubId);
      // The club bears the name of its main group, so both change together. Renaming a subgroup
      // leaves the club alone.
      if (club && group.isPrimary) club.name = group.name;
      updateGroupChat(world, group.id);
      return groupRecord(world, group);
    },
  ),
  remove('5.8', '/clubs/#clubId/groups/#groupId', { who: groupAdmin }, ({ world, user, params }) => {
    const group = groupOfClub(world, params);
    // The other club routes find their rights through the main group, so without it nobody could
    // manage the club.
    if (group.isPrimary) throw badInput('The main group of a club stays as long as the club.');
    deleteSubgroup(world, group, user);
    return true;
  }),
];
