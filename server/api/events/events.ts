/*
 * Handles the requests on a single event: creating, reading, editing, cancelling or deleting it,
 * reminding people of it and noting who has seen it. A handler first makes its checks and only
 * then changes the stored event, so a refused request leaves the event as it was. Notices go out
 * after the change, and an edit keeps a copy of the old state so that old and new can be compared.
 */
import { isAdminOf, ownMember, withProfile } from '@server/core/guards';
import { badInput, forbidden, Refusal } from '@server/core/refusal';
import { get, post, put, type Route, remove } from '@server/core/route';
import { now } from '@server/world/clock';
import { answersTo, peopleGoing, refundEvent, removeEvents, type StoredEvent } from '@server/world/events';
import { groupById } from '@server/world/groups';
import { payoutAccountOf } from '@server/world/payouts';
import { userById } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import * as z from 'zod';
import { takesCards } from '@/events/fees';
import { EEventType, ENotificationCode } from '@/foundation/enums';
import { eventRecord, membersWithoutAnswer } from '../records/event';
import { promoteFromWaitlist } from './answering';
import { type EventDraftBody, eventDraft, eventFrom } from './draft';
import { announceCancelled, announceMoved, eventInNotice, membersToldOf, notifyAboutEvent } from './notify';
import { atEvent, checkActing, eventAdmin } from './rights';

/**
 * Added to the first event, so a recurring one becomes five events, for weeks 0 to 4.
 */
const REPEATS = 4;

const { PublicEvent, GroupEvent } = EEventType;

/**
 * An unknown host id gets the same refusal as a user who is no admin of the group.
 */
function checkHost(world: World, { groupId, hostId }: EventDraftBody): void {
  const host = userById(world, hostId);
  if (!host || !isAdminOf(world, host, groupId)) throw badInput('Only an admin of the group can be the host.');
}

/** Card payments go to the event's owner. */
function checkPayout(world: World, event: Pick<StoredEvent, 'paymentType'>, ownerId: number): void {
  if (takesCards(event) && !payoutAccountOf(world, ownerId))
    throw badInput('Card payments need a payout account.', 'PayoutAccount');
}

type Terms = Pick<StoredEvent, 'paymentType' | 'product'>;

/** Only the event's owner may change the fee, and only while nobody is going. */
function checkFee(world: World, event: StoredEvent, userId: number, changed: Terms): void {
  // A free event may come without a product or with one whose prices are 0.
  const termsOf = ({ paymentType, product }: Terms) => {
    // With these defaults a missing product and one with prices of 0 give the same text.
    // `isPlusFee` counts only with a card price above 0, so switching it on a free event is no
    // change of the fee.
    const { price = 0, cash = 0, isPlusFee = false } = product ?? {};
    return JSON.stringify([paymentType, price, cash, price > 0 && isPlusFee]);
  };
  // Comes before the owner check, so that another admin can still save the rest of the event when
  // the fee stays the same.
  if (termsOf(event) === termsOf(changed)) return;
  if (event.ownerId !== userId) throw forbidden();
  if (peopleGoing(answersTo(world, event.id)))
    throw badInput('Fee cannot be changed when there are participants.', 'Participants');
  checkPayout(world, changed, userId);
}

const ending = z.object({ isCanceled: z.boolean(), groupId: z.int(), memberId: z.int() });

/** Creating, reading, changing, cancelling and deleting an event, its reminders and its views. */
export const oneEventRoutes: Route[] = [
  post('5.6', '/events', { who: withProfile, body: eventDraft }, ({ world, user, body }) => {
    const { eventType, groupId, options } = body;
    if (!isAdminOf(world, user, groupId)) throw forbidden();
    checkHost(world, body);
    checkPayout(world, body, user.id);
    // Other event types stay single even if the draft is marked as recurring.
    const isRepeated = options.isRecurring && (eventType === PublicEvent || eventType === GroupEvent);
    // The index serves as the week passed to `eventFrom`. Each event gets its own id and its own
    // empty `seenBy`, so the repeats are independent events from here on.
    const [first, ...repeats] = Array.from(
      { length: isRepeated ? 1 + REPEATS : 1 },
      (_, week): StoredEvent => ({
        ...eventFrom(body, week),
        id: newId(world),
        ownerId: user.id,
        isCanceled: false,
        onCreated: now(),
        seenBy: [],
      }),
    );
    if (!first) throw new Error('No event was made.');
    world.events.push(first, ...repeats);
    const group = groupById(world, groupId);
    // Only the first event is announced, so a series of five sends one notice to a member, not
    // five.
    notifyAboutEvent(
      world,
      first,
      membersToldOf(world, first).map(({ userId }) => userId),
      {
        by: user.id,
        code: ENotificationCode.GroupCreatedEvent,
        message: `{${group?.name}} added {${first.title}}.`,
      },
    );
    return first.id;
  }),
  get('5.6', '/events/#eventId', { who: atEvent }, ({ world, user, event }) => eventRecord(world, event, user.id)),
  // An event's group, type and owner cannot be changed.
  put('5.6', '/events/#eventId', { who: eventAdmin, body: eventDraft }, ({ world, user, event, body }) => {
    const { groupId, eventType, hostId } = event;
    // The stored group and type come last in the spread and so win over whatever the body sends.
    const draft = { ...body, groupId, eventType };
    // An unchanged host is not checked again, so an event can still be edited after its host has
    // stopped being an admin.
    if (draft.hostId !== hostId) checkHost(world, draft);
    const changed = eventFrom(draft);
    checkFee(world, event, user.id, changed);
    // A shallow copy is enough because `Object.assign` replaces whole fields: `before.schedule`
    // still points to the old schedule.
    const before = { ...event };
    Object.assign(event, changed);
    announceMoved(world, before, event, user.id);
    // Must follow the assignment, since a new limit on participants may let people move up.
    promoteFromWaitlist(world, event);
    return true;
  }),
  remove('5.6', '/events/#eventId', { who: eventAdmin, body: ending }, ({ world, event, body, ...who }) => {
    checkActing(world, { ...who, event }, body);
    if (body.isCanceled) {
      // Another admin was faster: nobody is told twice.
      if (event.isCanceled) return true;
      // Once this is set, a second request returns above, so the refund is not started again
      // either.
      event.isCanceled = true;
      refundEvent(world, event);
      announceCancelled(world, [event], event.groupId, who.user.id);
      return true;
    }
    // Only deleting needs an event to which nobody is going; cancelling is possible with
    // participants and refunds them.
    if (peopleGoing(answersTo(world, event.id)))
      throw badInput('This event cannot be deleted when there are participants.', 'Participants');
    removeEvents(world, [event]);
    return true;
  }),
  post('5.6', '/events/#eventId/reminders', { who: eventAdmin }, ({ world, user, event }) => {
    notifyAboutEvent(
      world,
      event,
      membersWithoutAnswer(world, event).map(({ userId }) => userId),
      {
        by: user.id,
        code: ENotificationCode.EventRemider,
        message: `Are you coming to ${eventInNotice(event)}?`,
      },
    );
    return true;
  }),
  post(
    '5.6',
    '/members/#memberId/events/#eventId',
    { who: atEvent, body: z.object({ groupId: z.int() }) },
    ({ world, user, event, params }) => {
      const { id } = ownMember(world, user, event.groupId, params.memberId);
      // Views are kept by member, not by user, so a parent can see the event once for each child.
      // A second view for the same member is refused with 409.
      if (event.seenBy.includes(id)) throw new Refusal(409);
      event.seenBy.push(id);
      return true;
    },
  ),
];
