/*
 * Answers the requests for lists of events: nearby, recommended, of a group and of a user. The
 * handlers share one path: narrow `world.events` to what the request asks for and the user may
 * see, put it in order of time, cut out a page and turn the events into records for this user.
 * They differ mainly in how they narrow. `visibleTo` decides for lists that include a group's own
 * events, while the two nearby lists take public events only.
 */
import { ownMember, self, withProfile } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { notFound } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { near, nearQuery } from '@server/places/query';
import { now } from '@server/world/clock';
import { answersTo, isPast, type StoredEvent } from '@server/world/events';
import { groupIdsOf } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EEvent, EEventAgeGroup, EEventType, EGenderComposition, ERSVPStatus, ESkillLevel } from '@/foundation/enums';
import { eventRecord } from '../records/event';
import { isFrom, monthQuery } from './months';
import { visibleTo } from './rights';

/**
 * Reads the text of a query parameter such as "true" or "false". A missing one stays undefined, so
 * each handler can choose its own default.
 */
const flag = z.stringbool().optional();

/**
 * Numbers arrive as text in a query, hence the coercion of the sport ids. Every filter is
 * optional, and a missing one does not narrow the list.
 */
const eventQuery = pageQuery.extend({
  ...nearQuery.shape,
  eventTypes: z.array(z.enum(EEvent)).optional(),
  ageGroups: z.array(z.enum(EEventAgeGroup)).optional(),
  genderGroups: z.array(z.enum(EGenderComposition)).optional(),
  skillLevels: z.array(z.enum(ESkillLevel)).optional(),
  sports: z.array(z.coerce.number().int()).optional(),
  isUpcomming: flag,
});

/**
 * Without a wanted list everything passes. With one, an event that has no value for it fails: with
 * wanted ages set, an event without an age group is left out.
 */
const isIn = <Value>(wanted: Value[] | undefined, value: Value | undefined) =>
  !wanted || (value !== undefined && wanted.includes(value));

/**
 * Takes the query first and returns the test for one event. The values within one filter are
 * alternatives, but an event must pass all the filters.
 */
const matches =
  ({ eventTypes, ageGroups, genderGroups, skillLevels, sports }: z.infer<typeof eventQuery>) =>
  ({ eventType, filters }: StoredEvent) =>
    eventType === EEventType.PublicEvent &&
    isIn(eventTypes, filters?.publicEventType) &&
    isIn(ageGroups, filters?.ageGroup) &&
    isIn(genderGroups, filters?.genderGroup) &&
    isIn(skillLevels, filters?.skillLevel) &&
    isIn(sports, filters?.sport.id);

/** Those to come, the next one first, or past ones, the latest first. */
function upcomingOrPast(events: StoredEvent[], isUpcoming: boolean): StoredEvent[] {
  // Read once, so that all events are measured against the same moment.
  const time = now();
  // The comparison keeps events that are not past when `isUpcoming` is true, and past ones when it
  // is false. `filter` makes a new array, so the sort does not reorder `world.events`.
  return events
    .filter((event) => isPast(event, time) !== isUpcoming)
    .sort((one, other) => one.schedule.onStart.localeCompare(other.schedule.onStart) * (isUpcoming ? 1 : -1));
}

const placeOf = ({ schedule }: StoredEvent) => schedule.location;

/**
 * Whether Home shows an event of a group that the user is not in: one for members if the user has kept a place there, and a
 * public one only if the place was paid for, since Home is for the events of one's groups.
 */
const isKept = (world: World, event: StoredEvent, { id }: StoredUser) =>
  !isPast(event) &&
  answersTo(world, event.id).some(
    ({ userId, rsvpStatus, paidBy }) =>
      userId === id &&
      rsvpStatus === ERSVPStatus.Going &&
      (event.eventType !== EEventType.PublicEvent || !!paidBy?.length),
  );

const groupQuery = pageQuery.extend({ isUpcomming: flag, includePrivate: flag });

const groupEvents = (events: StoredEvent[], wanted: number) => events.filter(({ groupId }) => groupId === wanted);

/** Lists of events: nearby, of a group, of a user. */
export const eventListRoutes: Route[] = [
  get('5.6', '/events', { who: withProfile, query: eventQuery }, ({ world, user, query }) => {
    // Sorting comes after the search by place, so the page is ordered by start and not by
    // distance.
    const found = near(world.events.filter(matches(query)), query, placeOf);
    return pageOf(upcomingOrPast(found, query.isUpcomming ?? true), query, (event) =>
      eventRecord(world, event, user.id),
    );
  }),
  get(
    '5.6',
    '/events/recommend',
    { who: withProfile, query: nearQuery.extend({ limit: z.coerce.number().int().min(1).default(5) }) },
    ({ world, user, query }) => {
      // Cancelled events are not recommended.
      const open = world.events.filter((event) => event.eventType === EEventType.PublicEvent && !event.isCanceled);
      // The cut comes after the sort, so a limit of 5 gives the five that start soonest among
      // those nearby, not the five closest.
      return upcomingOrPast(near(open, query, placeOf), true)
        .slice(0, query.limit)
        .map((event) => eventRecord(world, event, user.id));
    },
  ),
  // Also for people from outside, who find the public ones.
  get(
    '5.6',
    '/groups/#groupId/events',
    { who: withProfile, query: groupQuery.extend({ memberId: z.coerce.number().int().optional() }) },
    ({ world, user, params, query }) => {
      // Checked first, so that an unknown group gives "not found" rather than an empty list.
      if (!world.groups.some(({ id }) => id === params.groupId)) throw notFound();
      const { memberId, isUpcomming = true, includePrivate = false } = query;
      // `memberId` is optional here. If sent, it must pass `ownMember` before records are made for
      // that member.
      if (memberId) ownMember(world, user, params.groupId, memberId);
      const events = groupEvents(world.events, params.groupId).filter(visibleTo(world, user, includePrivate));
      return pageOf(upcomingOrPast(events, isUpcomming), query, (event) =>
        eventRecord(world, event, user.id, memberId),
      );
    },
  ),
  get(
    '5.6',
    '/groups/#groupId/members/#memberId/events',
    { who: withProfile, query: groupQuery },
    ({ world, user, params, query }) => {
      // Here the member is part of the path, so the check always runs, and the records are made
      // for the member it returns.
      const { id } = ownMember(world, user, params.groupId, params.memberId);
      const events = groupEvents(world.events, params.groupId).filter(visibleTo(world, user, query.includePrivate));
      return pageOf(upcomingOrPast(events, query.isUpcomming ?? true), query, (event) =>
        eventRecord(world, event, user.id, id),
      );
    },
  ),
  get(
    '6',
    '/users/#userId/events',
    { who: self, query: pageQuery.extend({ isPast: z.stringbool().default(false) }) },
    ({ world, user, query }) => {
      const own = groupIdsOf(world, user.id);
      const isVisible = visibleTo(world, user);
      // In the user's own groups the usual visibility decides. Events of other groups, for
      // instance one the user has left, appear only while `isKept` holds, so they drop out once
      // they are past.
      const events = world.events.filter((event) =>
        own.has(event.groupId) ? isVisible(event) : isKept(world, event, user),
      );
      // The query asks for past events while the helper asks for upcoming ones, hence the
      // negation.
      return pageOf(upcomingOrPast(events, !query.isPast), query, (event) => eventRecord(world, event, user.id));
    },
  ),
  get('5.6', '/users/#userId/groups/all/events', { who: self, query: pageQuery.extend(monthQuery.shape) }, (call) => {
    const { world, user, query } = call;
    const own = groupIdsOf(world, user.id);
    // Only the user's present groups count here; places kept in other groups are not added.
    const events = world.events.filter(({ groupId }) => own.has(groupId)).filter(visibleTo(world, user));
    // The list is bounded by the first month alone, not by the present time. Starting from the
    // current month therefore also gives events from earlier in that month, always in ascending
    // order.
    return pageOf(
      events.filter(isFrom(query)).sort((one, other) => one.schedule.onStart.localeCompare(other.schedule.onStart)),
      query,
      (event) => eventRecord(world, event, user.id),
    );
  }),
];
