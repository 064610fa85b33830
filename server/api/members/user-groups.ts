import { self } from '@server/core/guards';
import { forbidden } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { groupIdsOf } from '@server/world/members';
import { visibleTo } from '../events/rights';
import { eventRecord } from '../records/event';

export const userGroupRoutes: Route[] = [
  get('5.2', '/users/#userId/groups/#groupId/events', { who: self }, ({ world, user, params }) => {
    if (!groupIdsOf(world, user.id).has(params.groupId)) throw forbidden();
    return world.events
      .filter(({ groupId }) => groupId === params.groupId)
      .filter(visibleTo(world, user))
      .map((event) => eventRecord(world, event, user.id));
  }),
];
