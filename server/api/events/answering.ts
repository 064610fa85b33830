import { badInput, forbidden, Refusal } from '@server/core/refusal';
import { NO_TIME, now } from '@server/world/clock';
import { childInNotice } from '@server/world/club-people';
import {
  answersTo,
  hasStarted,
  peopleGoing,
  peopleOf,
  recordsOf,
  type StoredEvent,
  type StoredRsvp,
} from '@server/world/events';
import { groupIdsOf, membersOf } from '@server/world/members';
import { fullName, type StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import { EEventType, ENotificationCode, ERSVPStatus } from '@/foundation/enums';
import { isUser } from '@/members/is-user';
import { eventInNotice, notifyAboutAnswer, notifyAboutEvent } from './notify';
import { type Order, orderWithoutCard, pay, placesPaid } from './payment';
import { isInvited, isOrganiser } from './rights';

const { None, Going, NotGoing, Waiting } = ERSVPStatus;

/**
 * Whose answer it is: a member's, or with `memberId` null that of a user outside the group. Each has one for an event.
 */
export type Respondent = Pick<StoredRsvp, 'userId' | 'memberId'>;

export interface AnswerRequest {
  rsvpStatus: ERSVPStatus;
  guests: number;
  /** The card that pays. */
  sourceId?: string;
}

const answerOf = (world: World, eventId: number, { userId, memberId }: Respondent): StoredRsvp | undefined =>
  recordsOf(world, eventId).find((answer) =>
    memberId ? answer.memberId === memberId : !answer.memberId && answer.userId === userId,
  );

const full = () => badInput('There are not enough places left.', 'Full');

/**
 * The status that a request results in. "Going" becomes "Waiting" when the event is full. Somebody who already has a
 * place and asks for too many guests is refused instead, and keeps the place.
 */
export function resolveStatus(
  world: World,
  { id, options }: StoredEvent,
  known: StoredRsvp | undefined,
  request: AnswerRequest,
): ERSVPStatus {
  if (request.rsvpStatus !== Going || !options.hasParticipantLimit || !options.participantLimit)
    return request.rsvpStatus;
  const others = answersTo(world, id).filter((answer) => answer !== known);
  if (peopleGoing(others) + peopleOf(request) <= options.participantLimit) return Going;
  if (known?.rsvpStatus === Going) throw full();
  return Waiting;
}

function saveAnswer(
  world: World,
  eventId: number,
  { userId, memberId }: Respondent,
  changes: Pick<StoredRsvp, 'rsvpStatus' | 'guests'> & Partial<StoredRsvp>,
): StoredRsvp {
  const known = answerOf(world, eventId, { userId, memberId });
  const isSame = known?.rsvpStatus === changes.rsvpStatus;
  const answer: StoredRsvp = {
    ...(known ?? { id: newId(world), eventId, userId, memberId, orderStatus: 'None', onCreated: now() }),
    ...changes,
    onUpdated: known ? now() : NO_TIME,
  };
  // A changed status moves to the end of the list, whose order is that of the waitlist.
  world.rsvps = isSame
    ? world.rsvps.map((other) => (other === known ? answer : other))
    : [...world.rsvps.filter((other) => other !== known), answer];
  return answer;
}

interface AnswerChange {
  /** The id of the user who has made the change. */
  by: number;
  before?: StoredRsvp;
  /** Undefined for an answer that was removed. */
  after?: StoredRsvp;
}

/** Without "First In, First Out" the host decides who moves up, and so has to know of each place that somebody gives up. */
function announceFreePlace(world: World, event: StoredEvent, { by, before, after }: AnswerChange): void {
  const placesOf = (answer?: StoredRsvp) => peopleGoing(answer ? [answer] : []);
  const isFree = resolveStatus(world, event, undefined, { rsvpStatus: Going, guests: 0 }) === Going;
  if (isFree && placesOf(before) > placesOf(after))
    notifyAboutEvent(world, event, [event.hostId], {
      by,
      code: ENotificationCode.UserOnWaitList,
      message: `${eventInNotice(event)} has a free place. Choose who moves up from the waitlist.`,
    });
}

/** Those who have waited longest take the places that have become free, but not somebody whose answer was just changed. */
export function promoteFromWaitlist(world: World, event: StoredEvent, change?: AnswerChange): void {
  const { eventType, isCanceled, options, hostId } = event;
  if (eventType === EEventType.PrivateEvent || isCanceled || hasStarted(event)) return;
  const queue = answersTo(world, event.id).filter(
    (answer) => answer.rsvpStatus === Waiting && answer !== change?.after,
  );
  if (options.hasParticipantLimit && !options.isFifoEnabled) {
    if (change && queue.length > 0) announceFreePlace(world, event, change);
    return;
  }
  for (const answer of queue) {
    const { guests } = answer;
    if (resolveStatus(world, event, answer, { rsvpStatus: Going, guests }) !== Going) return;
    saveAnswer(world, event.id, answer, {
      rsvpStatus: Going,
      guests,
      ...orderWithoutCard(world, event, answer, answer),
    });
    notifyAboutAnswer(world, event, answer, {
      by: hostId,
      code: ENotificationCode.HostConfirmedUserGoingEvent,
      message: (child) =>
        `A place has become free: ${child ? `${child} is` : 'you are'} going to ${eventInNotice(event)}.`,
    });
  }
}

const closed = () => badInput('It is too late for that.', 'Closed');

function checkUpcoming(event: StoredEvent): void {
  if (event.isCanceled || hasStarted(event)) throw closed();
}

/** Refuses everybody once the event has started or is cancelled, and before that those who may not come. */
export function checkOpen(world: World, event: StoredEvent, user: StoredUser): void {
  checkUpcoming(event);
  const { id, eventType, groupId } = event;
  // A place that is paid for outlasts the membership.
  const isInside = groupIdsOf(world, user.id).has(groupId) || placesPaid(world, id, user.id) > 0;
  if (eventType !== EEventType.PublicEvent && !isInside) throw forbidden();
  if (eventType === EEventType.PrivateEvent && !isInvited(world, user, event)) throw forbidden();
}

/** The user's own member in a group, or null for somebody from outside. */
const ownMemberId = (world: World, groupId: number, user: StoredUser): Respondent['memberId'] =>
  membersOf(world, groupId).find((member) => isUser(member, user))?.id ?? null;

/** To be called when a user has joined a group: answers from before are the member's, so that nobody answers or pays twice. */
export function claimAnswers(world: World, groupId: number, user: StoredUser): void {
  const memberId = ownMemberId(world, groupId, user);
  for (const { id } of world.events.filter((event) => event.groupId === groupId)) {
    const fromOutside = answerOf(world, id, { userId: user.id, memberId: null });
    if (fromOutside && !answerOf(world, id, { userId: user.id, memberId })) fromOutside.memberId = memberId;
  }
}

/**
 * Saves a user's answer, for one of the user's members or else in person, and charges the card. When the card is
 * refused, a first answer is stored with the status "None" and the reason; a change of an answer fails with 402.
 */
export function submitAnswer(
  world: World,
  event: StoredEvent,
  user: StoredUser,
  memberId: Respondent['memberId'],
  request: AnswerRequest,
) {
  const inPerson = ownMemberId(world, event.groupId, user);
  const respondent = { userId: user.id, memberId: memberId ?? inPerson };
  const known = answerOf(world, event.id, respondent);
  // A user who has a place can always give it back.
  if (request.rsvpStatus === NotGoing && known?.rsvpStatus === Going) checkUpcoming(event);
  else checkOpen(world, event, user);
  // An invitation is for one person, not for the whole family.
  if (event.eventType === EEventType.PrivateEvent && !known && !isOrganiser(world, user, event)) throw forbidden();
  const { allowGuests, guests: mostGuests, hasRegistrationDeadLine, rsvpDeadLine } = event.options;
  if (hasRegistrationDeadLine && rsvpDeadLine < now()) throw closed();
  const guests = request.rsvpStatus === Going ? request.guests : 0;
  if (guests > (allowGuests ? mostGuests : 0)) throw badInput('These are too many guests.', 'Guests');

  const before = known?.rsvpStatus;
  const rsvpStatus = resolveStatus(world, event, known, { ...request, guests });
  // To a private event, "Waiting" is an invitation.
  if (rsvpStatus === Waiting && event.eventType === EEventType.PrivateEvent) throw full();
  const order: Order = rsvpStatus === Going ? pay(world, event, { ...request, ...respondent, guests }, known) : {};
  if (order.refusal) {
    if (known) throw new Refusal(402, [{ code: 'CardRefused', description: order.refusal }]);
    return saveAnswer(world, event.id, respondent, { rsvpStatus: None, guests: 0, ...order });
  }
  const saved = saveAnswer(world, event.id, respondent, { rsvpStatus, guests, ...order });
  if (rsvpStatus !== before) notifyHost(world, event, user, saved);
  promoteFromWaitlist(world, event, { by: user.id, before: known, after: saved });
  return saved;
}

function notifyHost(world: World, event: StoredEvent, user: StoredUser, { memberId, rsvpStatus }: StoredRsvp): void {
  const name = childInNotice(world, user.id, memberId) ?? `{${fullName(user)}}`;
  const notice = {
    by: user.id,
    code: ENotificationCode.UserGoingEvent,
    message: `${name} is going to ${eventInNotice(event)}.`,
  };
  if (rsvpStatus === Going) notifyAboutEvent(world, event, [event.hostId], notice);
  if (rsvpStatus === Waiting)
    notifyAboutEvent(world, event, [event.hostId], {
      ...notice,
      code: ENotificationCode.UserOnWaitList,
      message: `${name} is on the waitlist of ${eventInNotice(event)}.`,
    });
}

/** An admin sets somebody's answer; the caller has checked that there is room. No card is charged or refunded. */
export function setAnswerAsAdmin(
  world: World,
  event: StoredEvent,
  admin: StoredUser,
  respondent: Respondent,
  request: AnswerRequest,
): StoredRsvp {
  const { guests, rsvpStatus } = request;
  const known = answerOf(world, event.id, respondent);
  // Somebody who was removed and comes back may have paid already.
  const order = rsvpStatus === Going ? orderWithoutCard(world, event, { ...respondent, guests }, known) : {};
  const saved = saveAnswer(world, event.id, respondent, { guests, rsvpStatus, ...order });
  const isInvitation = event.eventType === EEventType.PrivateEvent && rsvpStatus === Waiting;
  const isNews = rsvpStatus !== known?.rsvpStatus && (isInvitation || rsvpStatus === Going);
  if (isNews && respondent.userId !== admin.id)
    notifyAboutAnswer(world, event, respondent, {
      by: admin.id,
      code: isInvitation ? ENotificationCode.UserInvitedToEvent : ENotificationCode.HostConfirmedUserGoingEvent,
      message: (who = 'you') =>
        isInvitation
          ? `{${fullName(admin)}} invited ${who} to ${eventInNotice(event)}.`
          : `{${fullName(admin)}} has put ${who} on the list for ${eventInNotice(event)}.`,
    });
  promoteFromWaitlist(world, event, { by: admin.id, before: known, after: saved });
  return saved;
}

/** An admin answers for a member, or invites one with "Waiting". An invitation never replaces an existing answer. */
export function addAnswerAsAdmin(
  world: World,
  event: StoredEvent,
  admin: StoredUser,
  respondent: Respondent,
  request: AnswerRequest,
): StoredRsvp {
  const known = answerOf(world, event.id, respondent);
  if (known && request.rsvpStatus === Waiting) return known;
  if (resolveStatus(world, event, known, request) !== request.rsvpStatus) throw full();
  return setAnswerAsAdmin(world, event, admin, respondent, request);
}
