import { withProfile } from '@server/core/guards';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { get, put, type Route } from '@server/core/route';
import { addressOf } from '@server/pictures/photo';
import { groupsOfClub } from '@server/world/groups';
import { clubPerson, currentMembershipOf, groupIdsOf } from '@server/world/members';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EMemberStatus } from '@/foundation/enums';
import type { MemberSubgroupInfo } from '@/members/records';
import { admitMember, checkRemovable, removeMember } from './membership-changes';
import { managesGroup } from './rights';

const statusIn = (world: World, groupId: number, memberId: number) =>
  currentMembershipOf(world, groupId, memberId)?.status;

const subgroupsOf = (world: World, clubId: number, memberId: number): { groups: MemberSubgroupInfo[] } => ({
  groups: groupsOfClub(world, clubId).map(({ id, name, photo, isPrimary }) => ({
    id,
    name,
    photo: photo ? addressOf(photo) : '',
    isPrimary,
    isPlayer: statusIn(world, id, memberId) !== undefined,
  })),
});

/** Which of a club's groups a member is in. */
export const memberSubgroupRoutes: Route[] = [
  get('5.2', '/clubs/#clubId/members/#memberId/groups', { who: withProfile }, ({ world, user, params }) => {
    const shared = groupIdsOf(world, user.id);
    if (!groupsOfClub(world, params.clubId).some(({ id }) => shared.has(id))) throw forbidden();
    return subgroupsOf(world, params.clubId, params.memberId);
  }),
  put(
    '5.2',
    '/clubs/#clubId/members/#memberId/groups',
    { who: withProfile, body: z.object({ adminId: z.int(), groups: z.array(z.int()) }) },
    ({ world, user, params: { clubId, memberId }, body }) => {
      const groups = groupsOfClub(world, clubId);
      if (!groups.some((group) => managesGroup(world, user, body.adminId, group))) throw forbidden();
      const person = clubPerson(world, memberId);
      const statuses = groups.flatMap(({ id }) => statusIn(world, id, memberId) ?? []);
      const [standing] = statuses;
      if (!person || !standing) throw notFound();
      if (!body.groups.every((wanted) => groups.some(({ id }) => id === wanted)))
        throw badInput('Not all groups belong to the club.');

      const changed = groups.filter(({ id, isPrimary }) => {
        const isIn = statusIn(world, id, memberId) !== undefined;
        const isWanted = body.groups.includes(id);
        // The list may leave out the club's main group: one does not leave the club by this call.
        return isIn !== isWanted && (isWanted || !isPrimary);
      });
      if (!changed.every((group) => managesGroup(world, user, body.adminId, group))) throw forbidden();
      // Checked before the first change, so that a refused call changes nothing.
      for (const { id } of changed) if (!body.groups.includes(id)) checkRemovable(world, id, memberId);
      for (const { id } of changed)
        if (body.groups.includes(id)) admitMember(world, id, person, user, standing === EMemberStatus.Invited);
        else removeMember(world, id, memberId, user.id);
      return subgroupsOf(world, clubId, memberId);
    },
  ),
];
