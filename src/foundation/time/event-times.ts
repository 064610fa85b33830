import dayjs from 'dayjs';
import { isOver, isoTimeToLocalTime } from './zones';

const SHORT_TIME = 'h:mm A';
const DAY = 'DD MMM';

/** Uses the device's date, even for times in another zone. */
function relativeDay(time: Date, now: Date): 'TODAY' | 'TOMORROW' | undefined {
  const today = dayjs(now);
  if (today.isSame(time, 'day')) return 'TODAY';
  return today.add(1, 'day').isSame(time, 'day') ? 'TOMORROW' : undefined;
}

/** "6:00 PM" becomes "6 PM"; other minutes stay. */
export const trimMinutes = (text: string): string => (/\d:00/.test(text) ? text.replace(':00', '') : text);

function startText(start: Date, now: Date): string {
  if (Number.isNaN(start.getTime())) return '';
  const day = relativeDay(start, now) ?? dayjs(start).format(`ddd, ${DAY}`);
  return trimMinutes(`${day} ${dayjs(start).format(SHORT_TIME)}`).toUpperCase();
}

function endText(end: Date, now: Date): string {
  const day = relativeDay(end, now) ?? `ON ${dayjs(end).format(DAY)}`;
  const time = dayjs(end).format(SHORT_TIME);
  return trimMinutes(day === 'TODAY' ? `ENDS AT ${time}` : `ENDS ${day} AT ${time}`).toUpperCase();
}

/**
 * The time line of an event, from its start and end as wall-clock times of its zone: "SAT, 05 MAR 6 PM",
 * "05 MAR - 07 MAR", and while it runs "ENDS AT 8 PM". Today and tomorrow are those of the device.
 */
export function formatEventTime(start: Date, end: Date, zone: string | null | undefined, now: Date): string {
  const hasEnd = end >= start;
  if (hasEnd && isOver(start, zone, now) && !isOver(end, zone, now)) return endText(end, now);
  if (!hasEnd || dayjs(start).isSame(end, 'day')) return startText(start, now);
  return `${relativeDay(start, now) ?? dayjs(start).format(DAY)} - ${dayjs(end).format(DAY)}`.toUpperCase();
}

/** The start line of an event card, from a wall-clock time of the event's zone. */
export const formatEventBillboardCardTime = (start: Date | null | undefined, now: Date): string | null =>
  start ? startText(start, now) : null;

/** The start line of an event's tag, from the start as the back end sends it. */
export const formatEventTagTime = (start: string, zone: string, now: Date): string =>
  startText(isoTimeToLocalTime(start, zone), now);

interface PostSchedule {
  onStart?: string | null;
  onEnd?: string | null;
  timeZone?: string | null;
}

const DATE = 'MMM DD YYYY';

/** @unused */
export function formatPostDetailTime({ onStart, onEnd, timeZone }: PostSchedule): string | null {
  if (!onStart || !timeZone) return null;
  const days = onEnd ? [onStart, onEnd] : [onStart];
  return days
    .map((day) => dayjs(isoTimeToLocalTime(day, timeZone)).format(DATE))
    .join(' - ')
    .toUpperCase();
}

/** @unused */
export function formatPostListTime({ onStart, timeZone }: PostSchedule, now: Date): string | null {
  if (!onStart || !timeZone) return null;
  const start = isoTimeToLocalTime(onStart, timeZone);
  return relativeDay(start, now) ?? dayjs(start).format(DATE).toUpperCase();
}
