import { dayText } from '@server/world/clock';
import { childInNotice } from '@server/world/club-people';
import { answersTo, hasStarted, type StoredEvent, type StoredRsvp } from '@server/world/events';
import { type GroupMember, membersOf, userIdsOfGroup } from '@server/world/members';
import { notify } from '@server/world/notifications';
import type { World } from '@server/world/world';
import { EEventType, ENotificationCode, ERSVPStatus } from '@/foundation/enums';

/** The day of an event where it takes place, such as "Tue, 5 Jan". */
const dayOf = ({ schedule }: StoredEvent): string => dayText(schedule.onStart, schedule.timeZone);

/** An event as notices write it, with its day, since a weekly event has the same title each time. */
export const eventInNotice = (event: StoredEvent): string => `{${event.title}} on ${dayOf(event)}`;

const MOST_NAMED = 3;

/** Several events in one notice, the next few by name. */
export function eventsInNotice(events: StoredEvent[]): string {
  const byStart = events.toSorted((one, other) => one.schedule.onStart.localeCompare(other.schedule.onStart));
  const named = byStart.slice(0, MOST_NAMED).map((event) => `{${event.title}} (${dayOf(event)})`);
  const more = events.length > MOST_NAMED ? [`${events.length - MOST_NAMED} more`] : [];
  return [...named, ...more].join(', ');
}

/** Notifies users about an event, except the one who caused the notification. */
export function notifyAboutEvent(
  world: World,
  { id: eventId, groupId }: StoredEvent,
  people: (number | null)[],
  notice: { by: number; code: ENotificationCode; message: string },
): void {
  for (const userId of new Set(people))
    if (userId && userId !== notice.by) notify(world, userId, { ...notice, target: { eventId, groupId } });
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
function usersExpectedAt(world: World, event: StoredEvent): (number | null)[] {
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

/**
 * Tells those who are expected that events are cancelled, each once for all events. The notice leads to the group's home. That is
 * for its members, so all others find the group's page instead.
 */
export function announceCancelled(world: World, events: StoredEvent[], groupId: number, by: number): void {
  const members = userIdsOfGroup(world, groupId);
  const calledOff = events.map((event) => ({ event, people: usersExpectedAt(world, event) }));
  for (const userId of new Set(calledOff.flatMap(({ people }) => people))) {
    const [first, ...others] = calledOff.filter(({ people }) => people.includes(userId)).map(({ event }) => event);
    if (!userId || userId === by || !first) continue;
    notify(world, userId, {
      by,
      code: ENotificationCode.EventCanceled,
      message: others.length
        ? `These events are cancelled: ${eventsInNotice([first, ...others])}.`
        : `${eventInNotice(first)} is cancelled.`,
      target: members.has(userId) ? { groupId } : { url: `/groups/${groupId}` },
    });
  }
}
