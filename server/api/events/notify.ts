import { dayText } from '@server/world/clock';
import { childInNotice } from '@server/world/club-people';
import { answersTo, type StoredEvent, type StoredRsvp } from '@server/world/events';
import { notify } from '@server/world/notifications';
import type { World } from '@server/world/world';
import { ENotificationCode, ERSVPStatus } from '@/foundation/enums';

/** The day of an event where it takes place, such as "Tue, 5 Jan". */
export const dayOf = ({ schedule }: StoredEvent): string => dayText(schedule.onStart, schedule.timeZone);

/** An event as notices write it, with its day, since a weekly event has the same title each time. */
export const eventInNotice = (event: StoredEvent): string => `{${event.title}} on ${dayOf(event)}`;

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
  if (!userId || userId === by) return;
  const text = message(childInNotice(world, userId, memberId));
  notify(world, userId, { by, code, message: text, target: { eventId, groupId, memberId: memberId ?? undefined } });
}

/** The users who go, wait for a place or are invited: all but those who have declined. */
export const usersExpectedAt = (world: World, { id }: StoredEvent): number[] =>
  answersTo(world, id).flatMap(({ userId, rsvpStatus }) => (rsvpStatus === ERSVPStatus.NotGoing ? [] : [userId]));

export const announceCancelled = (world: World, event: StoredEvent, people: number[], by: number): void =>
  notifyAboutEvent(world, event, people, {
    by,
    code: ENotificationCode.EventCanceled,
    message: `${eventInNotice(event)} is cancelled.`,
  });
