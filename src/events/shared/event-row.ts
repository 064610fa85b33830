import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { getPhoto } from '@/foundation/photos/photo';
import { convertAddress } from '@/foundation/text/addresses';
import { formatEventTime } from '@/foundation/time/event-times';
import { isOver, isoTimeToLocalTime } from '@/foundation/time/zones';
import type { AnswerCounts, EventInfo } from '../records';

/** Stands in the place of "Going?" while an event runs. */
export const HAS_BEGUN = 'This event has begun';

/** The props that every `ListItem` shows for an event. Times are in the event's time zone. */
export function listItemOf(event: EventInfo) {
  const { title, schedule, summary, photo, isCanceled, rsvpStatus } = event;
  const { onStart, onEnd, timeZone, location } = schedule;
  const [start, end] = [isoTimeToLocalTime(onStart, timeZone), isoTimeToLocalTime(onEnd, timeZone)];
  return {
    event,
    datetime: (now: Date) => formatEventTime(start, end, timeZone, now),
    hasBegun: (now: Date) => isOver(start, timeZone, now),
    title,
    location: location.placeName || convertAddress(location.address),
    going: summary.going,
    photo: getPhoto(photo),
    isCanceled,
    isGoing: rsvpStatus === ERSVPStatus.Going,
  };
}

/** The `ListItem` for a group's own members: it also tells the event's type and counts every kind of answer. */
export const memberListItemOf = (event: EventInfo) => ({
  ...listItemOf(event),
  showExtra: true,
  eventType: event.type ?? event.eventType,
  rsvpSummary: event.summary,
  hasParticipantLimit: event.hasParticipantLimit ?? event.options.hasParticipantLimit,
});

interface Answers {
  rsvpSummary?: Partial<AnswerCounts>;
  eventType?: EEventType;
  hasParticipantLimit?: boolean;
}

/** "5 Going ・ 2 Not Going ・ 3 Not Replied". Nobody is invited to a public event, so there no reply is missing. */
export function answerCountsText({ rsvpSummary, eventType, hasParticipantLimit }: Answers): string {
  const { going = 0, notGoing = 0, none = 0, waiting = 0 } = rsvpSummary ?? {};
  const answered = `${going} Going ・ ${notGoing} Not Going `;
  if (eventType !== EEventType.PublicEvent) return `${answered}・ ${none} Not Replied`;
  return hasParticipantLimit ? `${answered}・ ${waiting} Waitlist` : answered;
}

export function goingText(going: number): string {
  if (going === 0) return 'No one is going yet';
  return going === 1 ? '1 person is going.' : `${going} people are going.`;
}
