import { milesBetween, type Position } from '@server/core/distance';
import { self } from '@server/core/guards';
import { get, type Route } from '@server/core/route';
import { boardIdsOf } from '@server/world/boards';
import { groupIdsOf } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import * as z from 'zod';
import { EEventType, EUserLocation } from '@/foundation/enums';

const NEAR_MILES = 25;

const isNear = ({ locations }: StoredUser, place: Position) =>
  locations.some((home) => home.locationType === EUserLocation.LivesIn && milesBetween(home, place) <= NEAR_MILES);

/** Stored times have the same format without the "Z", so the two compare as strings. */
const since = z.object({ cursorDateTime: z.iso.datetime() });

/** Whether somebody else has published an event, post or training for the user since a given time. */
export const whatsNewRoutes: Route[] = [
  get('6', '/users/#userId/events/exists', { who: self, query: since }, ({ world, user, query }) => {
    const groups = groupIdsOf(world, user.id);
    return world.events.some(
      ({ ownerId, onCreated, groupId, eventType, schedule }) =>
        onCreated > query.cursorDateTime &&
        ownerId !== user.id &&
        (groups.has(groupId) || (eventType === EEventType.PublicEvent && isNear(user, schedule.location))),
    );
  }),
  get('6', '/users/#userId/posts/exists', { who: self, query: since }, ({ world, user, query }) => {
    const boards = boardIdsOf(world, user.id);
    return world.posts.some(
      ({ userId, onCreated, boardId }) => onCreated > query.cursorDateTime && userId !== user.id && boards.has(boardId),
    );
  }),
  get('6', '/users/#userId/coaches/exists', { who: self, query: since }, ({ world, user, query }) =>
    world.listings.some(
      ({ userId, onCreated, isActive, locations }) =>
        onCreated > query.cursorDateTime &&
        userId !== user.id &&
        isActive &&
        locations.some((place) => place && isNear(user, place)),
    ),
  ),
];
