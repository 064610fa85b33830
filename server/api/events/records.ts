import type { StoredEvent, StoredEventComment, StoredRsvp } from '@server/world/events';
import { groupById } from '@server/world/groups';
import { clubPerson, membershipOf } from '@server/world/members';
import { fullName } from '@server/world/users';
import type { World } from '@server/world/world';
import type { CompetitionInfo, EventCommentInfo, OwnRsvpInfo, RsvpInfo } from '@/events/records';
import { userSummary } from '../records/user';
import { paymentStateOf } from './payment';

function memberOf(world: World, groupId: number, memberId: number): RsvpInfo['member'] {
  const person = clubPerson(world, memberId);
  // A child who has left the group is still named, not the parent.
  const roles = membershipOf(world, groupId, memberId)?.roles ?? [];
  return person && { id: memberId, firstName: person.firstName, lastName: person.lastName, photo: person.photo, roles };
}

/**
 * An answer as everybody may read it, without its payment. The fields are copied one by one, since a list may hold thousands of
 * answers, and spreading is several times slower.
 */
export const rsvpRecord = (world: World, groupId: number, answer: StoredRsvp): RsvpInfo => ({
  id: answer.id,
  eventId: answer.eventId,
  groupId,
  userId: answer.userId,
  memberId: answer.memberId,
  rsvpStatus: answer.rsvpStatus,
  guests: answer.guests,
  orderStatus: 'None',
  onCreated: answer.onCreated,
  onUpdated: answer.onUpdated,
  user: userSummary(world, answer.userId),
  member: answer.memberId ? memberOf(world, groupId, answer.memberId) : undefined,
});

/** An answer with its payment, for the payer and the group's admins. */
export const paidRsvpRecord = (world: World, event: StoredEvent, answer: StoredRsvp): RsvpInfo =>
  Object.assign(rsvpRecord(world, event.groupId, answer), paymentStateOf(world, event, answer));

/** A single answer also tells why its card was refused. */
export function rsvpDetails(world: World, event: StoredEvent, answer: StoredRsvp): RsvpInfo {
  const record = paidRsvpRecord(world, event, answer);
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
