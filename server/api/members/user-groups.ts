import { self } from '@server/core/guards';
import { forbidden } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { groupIdsOf } from '@server/world/members';
import * as z from 'zod';
import { eventRecord } from '../records/event';
import { groupRecord } from '../records/group';

export const userGroupRoutes: Route[] = [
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
];
