import { groupMember, ownMember, self } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { get, put, type Route } from '@server/core/route';
import { groupIdsOf, membershipOf, membersOf, type StoredMembership } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EGroupPriority } from '@/foundation/enums';
import { groupRecord } from '../records/group';
import { memberRecord } from '../records/member';

function ownMembership(world: World, user: StoredUser, groupId: number, id: number): StoredMembership {
  const membership = membershipOf(world, groupId, ownMember(world, user, groupId, id).id);
  if (!membership) throw notFound();
  return membership;
}

/** The groups that a user belongs to, each with the user's own members. */
const myGroups = (version: string) =>
  get(
    version,
    '/users/#userId/groups',
    { who: self, query: z.object({ limit: z.coerce.number().int().min(1).default(20) }) },
    ({ world, user, query }) => {
      const own = groupIdsOf(world, user.id);
      return world.groups
        .filter(({ id }) => own.has(id))
        .slice(0, query.limit)
        .map((group) => ({
          ...groupRecord(world, group),
          members: membersOf(world, group.id)
            .filter(({ userId }) => userId === user.id)
            .map((member) => memberRecord(world, member)),
        }));
    },
  );

/** The user's own list of groups, and each group's place in it. */
export const ownGroupRoutes: Route[] = [
  myGroups('5.8'),
  myGroups('5.2'),
  put(
    '5.1',
    '/groups/#groupId/members/#memberId/priority',
    { who: groupMember, body: z.object({ priority: z.enum(EGroupPriority) }) },
    ({ world, user, params, body }) => {
      ownMembership(world, user, params.groupId, params.memberId).priority = body.priority;
      return true;
    },
  ),
  put('5.1', '/groups/#groupId/members/#memberId/visit', { who: groupMember }, ({ world, user, params }) => {
    const membership = ownMembership(world, user, params.groupId, params.memberId);
    membership.visitCount += 1;
    return membership.visitCount;
  }),
];
