import { dayText } from '@server/world/clock';
import { childInNotice } from '@server/world/club-people';
import { answersTo, hasStarted, type StoredEvent, type StoredRsvp } from '@server/world/events';
import { type GroupMember, membersOf, userIdsOfGroup } from '@server/world/members';
import { notify } from '@server/world/notifications';
import type { World } from '@server/world/world';
import { EEventType, ENotificationCode, ERSVPStatus } from '@/foundation/enums';

/** The day of an event where it takes place, such as "Tue, 5 Jan". */
export const dayOf = ({ schedule }: StoredEvent): string => dayText(schedule.onStart, schedule.timeZone);

/** An event as notices write it, with its day, since a weekly event has the same title each time. */
export const eventInNotice = (event: StoredEvent): string => `{${event.title}} on ${dayOf(event)}`;

/** Notifies users about an event, except the one who caused the notification. */
export function notifyAboutEvent(
  world: World,
  { id: eventId, groupId }: StoredEvent,
  people: (number | null)[],
  { url, ...notice }: { by: number; code: ENotificationCode; message: string; url?: string },
): void {
  for (const userId of new Set(people))
    if (userId && userId !== notice.by) notify(world, userId, { ...notice, target: { eventId, groupId, url } });
}

/** Tells the user who answers for a member what has become of the answer. The notice opens the event for this member. */
export function notifyAboutAnswer(
  world: World,
  { id: eventId, groupId }: StoredEvent,
  { userId, memberId }: Pick<StoredRsvp, 'userId' | 'memberId'>,
  { by, code, message }: { by: number; code: ENotificationCode; message: (child?: string) => string },
): void {
  if (!userId) return;
  const text = message(childInNotice(world, userId, memberId));
  notify(world, userId, { by, code, message: text, target: { eventId, groupId, memberId: memberId ?? undefined } });
}

/** The members whom "Notify members" tells of an event: the whole group. To a private event people are invited instead. */
export const membersToldOf = (world: World, { groupId, eventType, options }: StoredEvent): GroupMember[] =>
  options.hasNotifyMembers && eventType !== EEventType.PrivateEvent ? membersOf(world, groupId) : [];

/**
 * The host and the users who go, wait for a place or are invited; until the event starts also those who were told of it and
 * have not answered. Who has declined is left out.
 */
export function usersExpectedAt(world: World, event: StoredEvent): (number | null)[] {
  const answers = answersTo(world, event.id);
  const answered = new Set(answers.map(({ memberId }) => memberId));
  const unanswered = hasStarted(event) ? [] : membersToldOf(world, event).filter(({ id }) => !answered.has(id));
  const expected = answers.filter(({ rsvpStatus }) => rsvpStatus !== ERSVPStatus.NotGoing);
  return [event.hostId, ...[...expected, ...unanswered].map(({ userId }) => userId)];
}

/**
 * Tells of an event's new time or place: always the host and those who go, and all others only with "Notify members".
 * `before` is the event as people know it.
 */
export function announceMoved(world: World, before: StoredEvent, event: StoredEvent, by: number): void {
  const [known, { onStart, location }] = [before.schedule, event.schedule];
  const isElsewhere = location.placeName !== known.location.placeName || location.address !== known.location.address;
  const news = [onStart !== known.onStart && 'time', isElsewhere && 'place'].filter(Boolean).join(' and ');
  if (!news || event.isCanceled || hasStarted(event)) return;
  const isForAll = event.options.hasNotifyMembers;
  const answers = answersTo(world, event.id).filter(({ rsvpStatus }) => isForAll || rsvpStatus === ERSVPStatus.Going);
  const people = [...answers, ...membersToldOf(world, event)].map(({ userId }) => userId);
  notifyAboutEvent(world, event, [event.hostId, ...people], {
    by,
    code: ENotificationCode.GroupUpdatedEvent,
    message: `${eventInNotice(before)} has a new ${news}.${dayOf(event) === dayOf(before) ? '' : ` It is now on ${dayOf(event)}.`}`,
  });
}

/** The notice leads to the group's home. That is for its members, so all others find the group's page instead. */
export function announceCancelled(world: World, event: StoredEvent, people: (number | null)[], by: number): void {
  const notice = { by, code: ENotificationCode.EventCanceled, message: `${eventInNotice(event)} is cancelled.` };
  const members = userIdsOfGroup(world, event.groupId);
  const isMember = (id: number | null) => id !== null && members.has(id);
  notifyAboutEvent(world, event, people.filter(isMember), notice);
  const others = people.filter((id) => !isMember(id));
  notifyAboutEvent(world, event, others, { ...notice, url: `/groups/${event.groupId}` });
}
