import { self } from '@server/core/guards';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { get, type Route, remove } from '@server/core/route';
import { groupIdsOf, memberIn, membersOf } from '@server/world/members';
import * as z from 'zod';
import { ERole } from '@/foundation/enums';
import { eventRecord } from './records/event';
import { groupRecord } from './records/group';

/** The groups that a user belongs to. */
export const membershipRoutes: Route[] = [
  get(
    '5.2',
    '/users/#userId/groups',
    { who: self, query: z.object({ limit: z.coerce.number().int().min(1).default(20) }) },
    ({ world, user, query }) => {
      const own = groupIdsOf(world, user.id);
      return world.groups
        .filter(({ id }) => own.has(id))
        .slice(0, query.limit)
        .map((group) => groupRecord(world, group));
    },
  ),
  get('5.2', '/users/#userId/groups/#groupId/events', { who: self }, ({ world, user, params }) => {
    if (!groupIdsOf(world, user.id).has(params.groupId)) throw forbidden();
    return world.events
      .filter(({ groupId }) => groupId === params.groupId)
      .map((event) => eventRecord(world, event, user.id));
  }),
  remove('5.1', '/users/#userId/groups/#groupId/members/#memberId', { who: self }, ({ world, user, params }) => {
    const member = memberIn(world, params.groupId, params.memberId);
    if (!member) throw notFound();
    if (member.userId !== user.id) throw forbidden();
    const admins = membersOf(world, params.groupId).filter(({ roles }) => roles.includes(ERole.Admin));
    if (admins.length === 1 && admins[0]?.id === member.id)
      throw badInput('The only admin cannot leave the group.', 'OnlyAdmin');
    world.memberships = world.memberships.filter(
      ({ groupId, memberId }) => groupId !== params.groupId || memberId !== member.id,
    );
    // The answers to events stay, as those of somebody from outside.
    const events = new Set(world.events.filter(({ groupId }) => groupId === params.groupId).map(({ id }) => id));
    for (const answer of world.rsvps)
      if (answer.memberId === member.id && events.has(answer.eventId)) answer.memberId = null;
    return true;
  }),
];
