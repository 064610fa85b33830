import { isAdminOf, ownMember, readsTalkOf, seesPeopleOf, withProfile } from '@server/core/guards';
import { forbidden, notFound } from '@server/core/refusal';
import type { Guard } from '@server/core/route';
import type { Account } from '@server/world/accounts';
import { answersTo, type StoredEvent } from '@server/world/events';
import { groupIdsOf } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import { EEventType } from '@/foundation/enums';

interface OnEvent {
  account: Account;
  user: StoredUser;
  event: StoredEvent;
}

/** Everybody who has the link may open an event. A private event opens only for those invited and for its group's members. */
export const mayOpen = (world: World, user: StoredUser, event: StoredEvent): boolean =>
  event.eventType !== EEventType.PrivateEvent ||
  seesPeopleOf(world, user, event.groupId) ||
  isInvited(world, user, event);

/** Loads the event that the path names, for anybody with a profile who may open it. */
export const atEvent: Guard<OnEvent, { eventId: number }> = (caller) => {
  const who = withProfile(caller);
  const event = caller.world.events.find(({ id }) => id === caller.params.eventId);
  if (!event || !mayOpen(caller.world, who.user, event)) throw notFound();
  return { ...who, event };
};

/** The same for calls that also name a user, who must be the caller. */
export const selfAtEvent: Guard<OnEvent, { eventId: number; userId: number }> = (caller) => {
  const who = atEvent(caller);
  if (who.user.id !== caller.params.userId) throw forbidden();
  return who;
};

/**
 * Somebody who may read the comments, and write one. Comments name members, so only those of a public event are for everybody.
 * Those of a private event are for its group, and all others for those who may read the group's discussions.
 */
export const atComments: Guard<OnEvent, { eventId: number }> = (caller) => {
  const who = atEvent(caller);
  const { eventType, groupId } = who.event;
  const mayRead = eventType === EEventType.PrivateEvent ? seesPeopleOf : readsTalkOf;
  if (eventType !== EEventType.PublicEvent && !mayRead(caller.world, who.user, groupId)) throw forbidden();
  return who;
};

export const selfAtComments: Guard<OnEvent, { eventId: number; userId: number }> = (caller) => {
  selfAtEvent(caller);
  return atComments(caller);
};

/** An admin of the event's group. */
export const eventAdmin: Guard<OnEvent, { eventId: number }> = (caller) => {
  const who = atEvent(caller);
  if (!isAdminOf(caller.world, who.user, who.event.groupId)) throw forbidden();
  return who;
};

/** The same for calls that also name the group. */
export const groupEventAdmin: Guard<OnEvent, { eventId: number; groupId: number }> = (caller) => {
  const who = eventAdmin(caller);
  if (who.event.groupId !== caller.params.groupId) throw notFound();
  return who;
};

/**
 * The member that a call claims to act as must be the caller's own, though not necessarily the one with the admin role.
 */
export function checkActing(
  world: World,
  { user, event }: OnEvent,
  named: { groupId: number; memberId: number },
): void {
  if (named.groupId !== event.groupId) throw forbidden();
  ownMember(world, user, event.groupId, named.memberId);
}

/** The host and the group's admins come to a private event without an invitation. */
export const isOrganiser = (world: World, user: StoredUser, event: StoredEvent): boolean =>
  event.hostId === user.id || isAdminOf(world, user, event.groupId);

/** Whether a user is invited, or somebody of the family. */
export const isInvited = (world: World, user: StoredUser, event: StoredEvent): boolean =>
  isOrganiser(world, user, event) || answersTo(world, event.id).some(({ userId }) => userId === user.id);

/**
 * A filter for the events that a user sees in lists: public ones, those of the user's groups, and private ones by
 * invitation.
 */
export function visibleTo(world: World, user: StoredUser, includePrivate = true): (event: StoredEvent) => boolean {
  const groups = groupIdsOf(world, user.id);
  return (event) => {
    if (event.eventType === EEventType.PublicEvent) return true;
    if (event.eventType === EEventType.PrivateEvent) return includePrivate && isInvited(world, user, event);
    return groups.has(event.groupId);
  };
}
