import { groupMember, isAdminOf, ownMember, seesPeopleOf, self } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { answersTo, recordsOf, type StoredRsvp } from '@server/world/events';
import { BELONGING, memberIn } from '@server/world/members';
import type { World } from '@server/world/world';
import * as z from 'zod';
import type { NoReplyInfo } from '@/events/records';
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { membersWithoutAnswer } from '../records/event';
import { addAnswerAsAdmin, promoteFromWaitlist, resolveStatus, setAnswerAsAdmin, submitAnswer } from './answering';
import { isFrom, monthQuery } from './months';
import { placesPaid, unusedPlaces } from './payment';
import { ownRsvpRecord, paidRsvpRecord, rsvpDetails, rsvpRecord } from './records';
import { atEvent, groupEventAdmin, selfAtEvent } from './rights';

const { Going, NotGoing, Waiting } = ERSVPStatus;

const guests = z.int().min(0).max(100);
const own = z.object({ guests, rsvpStatus: z.enum([Going, NotGoing]), sourceId: z.string().optional() });
const adminAnswerBody = z.object({ guests, rsvpStatus: z.enum([Going, NotGoing, Waiting]) });

function answerById(world: World, eventId: number, rsvpId: number): StoredRsvp {
  const found = world.rsvps.find((one) => one.id === rsvpId && one.eventId === eventId);
  if (!found) throw notFound();
  return found;
}

/** Somebody else's answer for callers outside the group: enough to count heads, without the person. */
const withoutPerson = (answer: StoredRsvp): StoredRsvp => ({ ...answer, userId: 0, memberId: null });

const all = { page: 1, limit: 9999 };

/** Answers to events. */
export const answerRoutes: Route[] = [
  get(
    '5.5',
    '/events/#eventId/rsvps',
    { who: atEvent, query: z.object({ status: z.enum(ERSVPStatus).optional() }) },
    ({ world, user, event, query }) => {
      const isAdmin = isAdminOf(world, user, event.groupId);
      const seesPeople = seesPeopleOf(world, user, event.groupId);
      const asked = answersTo(world, event.id).filter(({ rsvpStatus }) => !query.status || rsvpStatus === query.status);
      return pageOf(asked, all, (one) =>
        isAdmin || one.userId === user.id
          ? paidRsvpRecord(world, event, one)
          : rsvpRecord(world, event.groupId, seesPeople ? one : withoutPerson(one)),
      );
    },
  ),
  get('5.5', '/events/#eventId/rsvps/#rsvpId', { who: atEvent }, ({ world, user, event, params }) => {
    const found = answerById(world, event.id, params.rsvpId);
    if (found.userId !== user.id && !isAdminOf(world, user, event.groupId)) throw forbidden();
    return rsvpDetails(world, event, found);
  }),
  get('5.5', '/groups/#groupId/events/#eventId/noreplies', { who: groupMember, query: pageQuery }, (call) => {
    const { world, params, query } = call;
    const event = world.events.find(({ id, groupId }) => id === params.eventId && groupId === params.groupId);
    if (!event) throw notFound();
    return pageOf(
      membersWithoutAnswer(world, event),
      query,
      ({ id, firstName, lastName, photo }): NoReplyInfo => ({ id, firstName, lastName, photo }),
    );
  }),

  // The user's own answers, in person and for the user's members
  get('5.5', '/users/#userId/events/#eventId/rsvps', { who: selfAtEvent }, ({ world, user, event }) =>
    recordsOf(world, event.id)
      .filter(({ userId }) => userId === user.id)
      .map((answer) => ({
        ...ownRsvpRecord(world, event.groupId, answer),
        unusedPlaces: unusedPlaces(world, event, user.id),
      })),
  ),
  post(
    '5.5',
    '/users/#userId/events/#eventId/rsvps',
    { who: selfAtEvent, body: own },
    ({ world, user, event, body }) => submitAnswer(world, event, user, null, body).id,
  ),
  put(
    '5.5',
    '/users/#userId/events/#eventId/rsvps/#rsvpId',
    { who: selfAtEvent, body: own },
    ({ world, user, event, params, body }) => {
      const { userId, memberId } = answerById(world, event.id, params.rsvpId);
      if (userId !== user.id) throw forbidden();
      return submitAnswer(world, event, user, memberId, body).rsvpStatus;
    },
  ),
  post(
    '5.5',
    '/members/#memberId/events/#eventId/rsvps',
    { who: atEvent, body: own },
    ({ world, user, event, params, body }) =>
      submitAnswer(world, event, user, ownMember(world, user, event.groupId, params.memberId).id, body).id,
  ),
  put(
    '5.5',
    '/members/#memberId/events/#eventId/rsvps/#rsvpId',
    { who: atEvent, body: own },
    ({ world, user, event, params, body }) => {
      // The member may have left the group since.
      const { userId, memberId } = answerById(world, event.id, params.rsvpId);
      if (userId !== user.id || memberId !== params.memberId) throw forbidden();
      return submitAnswer(world, event, user, memberId, body).rsvpStatus;
    },
  ),

  // Other people's answers, set by an admin
  post(
    '5.5',
    '/groups/#groupId/events/#eventId/rsvps',
    { who: groupEventAdmin, body: adminAnswerBody.extend({ memberId: z.int() }) },
    ({ world, user, event, body }) => {
      const member = memberIn(world, event.groupId, body.memberId);
      if (!member || !BELONGING.includes(member.status)) throw badInput('There is no such member.');
      return addAnswerAsAdmin(world, event, user, { userId: member.userId ?? 0, memberId: member.id }, body).id;
    },
  ),
  // Replies with the new status. Where there is no place for a "Going", it replies "Waiting" and changes nothing.
  put(
    '5.5',
    '/groups/#groupId/events/#eventId/rsvps/#rsvpId',
    { who: groupEventAdmin, body: adminAnswerBody },
    ({ world, user, event, params, body }) => {
      const known = answerById(world, event.id, params.rsvpId);
      if (resolveStatus(world, event, known, body) !== body.rsvpStatus) return Waiting;
      return setAnswerAsAdmin(world, event, user, known, body).rsvpStatus;
    },
  ),
  remove(
    '5.5',
    '/groups/#groupId/events/#eventId/rsvps/#rsvpId',
    { who: groupEventAdmin },
    ({ world, user, event, params }) => {
      const removed = answerById(world, event.id, params.rsvpId);
      const before = { ...removed };
      // The record of somebody who has paid stays, without an answer, since it tells what is paid. At a private event it would
      // count as an invitation, so there it goes.
      if (placesPaid(world, event.id, removed.userId) > 0 && event.eventType !== EEventType.PrivateEvent)
        Object.assign(removed, { rsvpStatus: ERSVPStatus.None, guests: 0 });
      else world.rsvps = world.rsvps.filter((other) => other !== removed);
      promoteFromWaitlist(world, event, { by: user.id, before });
      return true;
    },
  ),

  get('5.6', '/users/#userId/rsvps/all/events', { who: self, query: monthQuery }, ({ world, user, query }) => {
    const own = world.events.filter(isFrom(query)).flatMap((event) =>
      answersTo(world, event.id)
        .filter(({ userId }) => userId === user.id)
        .map((one) => ({ event, one })),
    );
    return pageOf(own, all, ({ event, one }) => paidRsvpRecord(world, event, one));
  }),
];
