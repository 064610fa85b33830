import { badInput, forbidden, Refusal } from '@server/core/refusal';
import { NO_TIME, now } from '@server/world/clock';
import { isInPerson } from '@server/world/club-people';
import { answersTo, hasStarted, peopleGoing, peopleOf, type StoredEvent, type StoredRsvp } from '@server/world/events';
import { groupIdsOf, membersOf } from '@server/world/members';
import { fullName, type StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import { EEventType, ENotificationCode, ERSVPStatus } from '@/foundation/enums';
import { type Order, orderWithoutCard, pay } from './payment';
import { isInvited } from './rights';
import { tell } from './tell';

const { None, Going, Waiting } = ERSVPStatus;

/** Everybody has one answer to an event: in person from outside, or as a member of its group. */
export type Whose = Pick<StoredRsvp, 'userId' | 'memberId'>;

export interface Wish {
  rsvpStatus: ERSVPStatus;
  guests: number;
  /** The card that pays. */
  sourceId?: string;
}

export const answerOf = (world: World, eventId: number, { userId, memberId }: Whose): StoredRsvp | undefined =>
  answersTo(world, eventId).find((answer) =>
    memberId ? answer.memberId === memberId : !answer.memberId && answer.userId === userId,
  );

const full = () => badInput('There are not enough places left.', 'Full');

/** The status that a wish comes to: whoever finds no place waits for one, but nobody loses the place that they have. */
export function settle(
  world: World,
  { id, options }: StoredEvent,
  known: StoredRsvp | undefined,
  wish: Wish,
): ERSVPStatus {
  if (wish.rsvpStatus !== Going || !options.hasParticipantLimit || !options.participantLimit) return wish.rsvpStatus;
  const others = answersTo(world, id).filter((answer) => answer !== known);
  if (peopleGoing(others) + peopleOf(wish) <= options.participantLimit) return Going;
  if (known?.rsvpStatus === Going) throw full();
  return Waiting;
}

function keep(
  world: World,
  eventId: number,
  { userId, memberId }: Whose,
  changes: Pick<StoredRsvp, 'rsvpStatus' | 'guests'> & Partial<StoredRsvp>,
): StoredRsvp {
  const known = answerOf(world, eventId, { userId, memberId });
  const isSame = known?.rsvpStatus === changes.rsvpStatus;
  const answer: StoredRsvp = {
    ...(known ?? { id: newId(world), eventId, userId, memberId, orderStatus: 'None', onCreated: now() }),
    ...changes,
    onUpdated: known ? now() : NO_TIME,
  };
  const isReplaced = (other: StoredRsvp) =>
    other === known || (other.rsvpStatus === None && other.eventId === eventId && other.userId === userId);
  // A new status goes to the end of the list, for those who wait stand in their order.
  world.rsvps = isSame
    ? world.rsvps.map((other) => (other === known ? answer : other))
    : [...world.rsvps.filter((other) => !isReplaced(other)), answer];
  return answer;
}

/** Those who have waited longest take the places that have become free. */
export function fillPlaces(world: World, event: StoredEvent, besides?: StoredRsvp): void {
  const { eventType, isCanceled, options, hostId, title } = event;
  if (eventType === EEventType.PrivateEvent || isCanceled || hasStarted(event)) return;
  if (options.hasParticipantLimit && !options.isFifoEnabled) return;
  const queue = answersTo(world, event.id).filter((answer) => answer.rsvpStatus === Waiting && answer !== besides);
  for (const answer of queue) {
    const { guests, userId } = answer;
    if (settle(world, event, answer, { rsvpStatus: Going, guests }) !== Going) return;
    keep(world, event.id, answer, { rsvpStatus: Going, guests, ...orderWithoutCard(world, event, answer, answer) });
    tell(world, event, [userId], {
      by: hostId,
      code: ENotificationCode.HostConfirmedUserGoingEvent,
      message: `A place has become free: you are going to {${title}}.`,
    });
  }
}

export function checkOpen(world: World, event: StoredEvent, user: StoredUser): void {
  const { eventType, groupId, isCanceled, options } = event;
  const isLate = options.hasRegistrationDeadLine && options.rsvpDeadLine < now();
  if (isCanceled || isLate || hasStarted(event)) throw badInput('This event takes no answers any more.', 'Closed');
  if (eventType !== EEventType.PublicEvent && !groupIdsOf(world, user.id).has(groupId)) throw forbidden();
  if (eventType === EEventType.PrivateEvent && !isInvited(world, user, event)) throw forbidden();
}

/**
 * The member as which a user answers in person, null from outside. Who has joined the group since answering from outside has
 * answered as that member: nobody is asked, or pays, twice.
 */
export function claimAnswer(world: World, { id, groupId }: StoredEvent, user: StoredUser): Whose['memberId'] {
  const memberId = membersOf(world, groupId).find((member) => isInPerson(member, user))?.id ?? null;
  const fromOutside = answerOf(world, id, { userId: user.id, memberId: null });
  if (fromOutside && !answerOf(world, id, { userId: user.id, memberId })) fromOutside.memberId = memberId;
  return memberId;
}

/**
 * A user answers, for an own member or else in person, and pays. A new answer whose card refuses tells why, and counts for
 * nothing.
 */
export function answer(world: World, event: StoredEvent, user: StoredUser, memberId: Whose['memberId'], wish: Wish) {
  checkOpen(world, event, user);
  const { allowGuests, guests: mostGuests } = event.options;
  const guests = wish.rsvpStatus === Going ? wish.guests : 0;
  if (guests > (allowGuests ? mostGuests : 0)) throw badInput('These are too many guests.', 'Guests');

  const inPerson = claimAnswer(world, event, user);
  const whose = { userId: user.id, memberId: memberId ?? inPerson };
  const known = answerOf(world, event.id, whose);
  const before = known?.rsvpStatus;
  const rsvpStatus = settle(world, event, known, { ...wish, guests });
  const order: Order = rsvpStatus === Going ? pay(world, event, { ...wish, guests, userId: user.id }, known) : {};
  if (order.refusal) {
    if (known) throw new Refusal(402, [{ code: 'CardRefused', description: order.refusal }]);
    return keep(world, event.id, whose, { rsvpStatus: None, guests: 0, ...order });
  }
  const kept = keep(world, event.id, whose, { rsvpStatus, guests, ...order });
  if (rsvpStatus !== before) tellHost(world, event, user, rsvpStatus);
  fillPlaces(world, event, kept);
  return kept;
}

function tellHost(world: World, event: StoredEvent, user: StoredUser, rsvpStatus: ERSVPStatus): void {
  const name = fullName(user);
  const news = {
    by: user.id,
    code: ENotificationCode.UserGoingEvent,
    message: `{${name}} is going to {${event.title}}.`,
  };
  if (rsvpStatus === Going) tell(world, event, [event.hostId], news);
  if (rsvpStatus === Waiting)
    tell(world, event, [event.hostId], {
      ...news,
      code: ENotificationCode.UserOnWaitList,
      message: `{${name}} is on the waitlist of {${event.title}}.`,
    });
}

/** An admin sets somebody's answer, for which the caller has found room. No card is charged or refunded. */
export function decide(world: World, event: StoredEvent, admin: StoredUser, whose: Whose, wish: Wish): StoredRsvp {
  const before = answerOf(world, event.id, whose)?.rsvpStatus;
  const kept = keep(world, event.id, whose, { guests: wish.guests, rsvpStatus: wish.rsvpStatus });
  const isInvitation = event.eventType === EEventType.PrivateEvent && kept.rsvpStatus === Waiting;
  if (kept.rsvpStatus !== before && (isInvitation || kept.rsvpStatus === Going))
    tell(world, event, [whose.userId], {
      by: admin.id,
      code: isInvitation ? ENotificationCode.UserInvitedToEvent : ENotificationCode.HostConfirmedUserGoingEvent,
      message: isInvitation
        ? `{${fullName(admin)}} invited you to {${event.title}}.`
        : `{${fullName(admin)}} has put you on the list for {${event.title}}.`,
    });
  fillPlaces(world, event, kept);
  return kept;
}

/** The same for a member who may not have answered yet. An invitation takes no answer back. */
export function decideAnew(world: World, event: StoredEvent, admin: StoredUser, whose: Whose, wish: Wish): StoredRsvp {
  const known = answerOf(world, event.id, whose);
  if (known && wish.rsvpStatus === Waiting) return known;
  if (settle(world, event, known, wish) !== wish.rsvpStatus) throw full();
  return decide(world, event, admin, whose, wish);
}
