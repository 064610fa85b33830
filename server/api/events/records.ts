import type { StoredEvent, StoredEventComment, StoredRsvp } from '@server/world/events';
import { groupById } from '@server/world/groups';
import { clubPerson, membershipOf } from '@server/world/members';
import { paymentsFor } from '@server/world/payments';
import { fullName } from '@server/world/users';
import type { World } from '@server/world/world';
import type { CompetitionInfo, EventCommentInfo, OwnRsvpInfo, RsvpInfo } from '@/events/records';
import { EOrderStatus, EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import { userSummary } from '../records/user';

/** For how many places at an event a user has paid by card and not got the money back. */
export const placesPaid = (world: World, eventId: number, userId: number): number =>
  paymentsFor(world, EPaymentProductType.Event, eventId)
    .filter((payment) => payment.userId === userId && payment.status !== EPaymentStatus.Refunded)
    .reduce((places, { quantity }) => places + quantity, 0);

function orderStatusOf(world: World, { orderStatus, eventId, userId }: StoredRsvp): StoredRsvp['orderStatus'] {
  const isRefunded = orderStatus === EOrderStatus.Succeeded && !placesPaid(world, eventId, userId);
  return isRefunded ? EOrderStatus.Refunded : orderStatus;
}

function memberOf(world: World, groupId: number, memberId: number): RsvpInfo['member'] {
  const person = clubPerson(world, memberId);
  // A child who has left the group is still named, not the parent.
  const roles = membershipOf(world, groupId, memberId)?.roles ?? [];
  return person && { id: memberId, firstName: person.firstName, lastName: person.lastName, photo: person.photo, roles };
}

/** Field by field, since one list may hold thousands and spreading is several times slower. */
export const rsvpRecord = (world: World, groupId: number, answer: StoredRsvp): RsvpInfo => ({
  id: answer.id,
  eventId: answer.eventId,
  groupId,
  userId: answer.userId,
  memberId: answer.memberId,
  rsvpStatus: answer.rsvpStatus,
  guests: answer.guests,
  orderStatus: orderStatusOf(world, answer),
  onCreated: answer.onCreated,
  onUpdated: answer.onUpdated,
  user: userSummary(world, answer.userId),
  member: answer.memberId ? memberOf(world, groupId, answer.memberId) : undefined,
});

/** A single answer also carries the state of its payment. */
export function rsvpDetails(world: World, groupId: number, answer: StoredRsvp): RsvpInfo {
  const record = rsvpRecord(world, groupId, answer);
  const { orderStatus: status } = record;
  return status === 'None' ? record : { ...record, order: { status, payment: { message: answer.refusal } } };
}

export const ownRsvpRecord = (
  world: World,
  groupId: number,
  { id, memberId, userId, guests, rsvpStatus: status }: StoredRsvp,
): OwnRsvpInfo => ({
  id,
  memberId,
  userId,
  guests,
  status,
  member: memberId ? memberOf(world, groupId, memberId) : undefined,
});

export function commentRecord(world: World, comment: StoredEventComment, readerId: number): EventCommentInfo {
  const { id, message, onCreated, likedBy, userId } = comment;
  const { photo, ...author } = userSummary(world, userId);
  return {
    id,
    message,
    onCreated,
    likesCount: likedBy.length,
    isLike: likedBy.includes(readerId),
    user: { id: userId, name: fullName(author), photo },
  };
}

/** The two sides of every game. */
export const OWN_SIDE = 1;
export const OPPONENT = 2;

export function competitionRecord(world: World, { groupId, title, score }: StoredEvent): CompetitionInfo {
  const { isOverTime = false, own = 0, opponent = 0 } = score ?? {};
  const group = groupById(world, groupId);
  return {
    isOverTime,
    competitors: [
      { id: OWN_SIDE, name: group?.name ?? '', score: own },
      { id: OPPONENT, name: title, score: opponent },
    ],
  };
}
