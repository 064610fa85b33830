import dayjs from 'dayjs';
import { isOver, isoTimeToLocalTime, zonedTime, zoneTagAbroad } from './zones';

const SHORT_TIME = 'h:mm A';
const DAY = 'DD MMM';

type Zone = string | null | undefined;

/** By the calendar of the event's place: abroad, the device may be a day ahead of it. */
function relativeDay(time: Date, zone: Zone, now: Date): 'TODAY' | 'TOMORROW' | undefined {
  const today = dayjs(zonedTime(now, zone));
  if (today.isSame(time, 'day')) return 'TODAY';
  return today.add(1, 'day').isSame(time, 'day') ? 'TOMORROW' : undefined;
}

/** "6:00 PM" becomes "6 PM"; other minutes stay. */
export const trimMinutes = (text: string): string => (/\d:00/.test(text) ? text.replace(':00', '') : text);

function startText(start: Date, zone: Zone, now: Date): string {
  if (Number.isNaN(start.getTime())) return '';
  const day = relativeDay(start, zone, now) ?? dayjs(start).format(`ddd, ${DAY}`);
  return trimMinutes(`${day} ${dayjs(start).format(SHORT_TIME)}`).toUpperCase();
}

function endText(end: Date, zone: Zone, now: Date): string {
  const day = relativeDay(end, zone, now) ?? `ON ${dayjs(end).format(DAY)}`;
  const time = dayjs(end).format(SHORT_TIME);
  return trimMinutes(day === 'TODAY' ? `ENDS AT ${time}` : `ENDS ${day} AT ${time}`).toUpperCase();
}

/**
 * The time line of an event, from its start and end as wall-clock times of its zone: "SAT, 05 MAR 6 PM",
 * "05 MAR - 07 MAR", and while it runs "ENDS AT 8 PM". It names the zone where the device has another.
 */
export function formatEventTime(start: Date, end: Date, zone: Zone, now: Date): string {
  return `${timeLine(start, end, zone, now)}${zoneTagAbroad(start, zone)}`;
}

function timeLine(start: Date, end: Date, zone: Zone, now: Date): string {
  const hasEnd = end >= start;
  if (hasEnd && isOver(start, zone, now) && !isOver(end, zone, now)) return endText(end, zone, now);
  if (!hasEnd || dayjs(start).isSame(end, 'day')) return startText(start, zone, now);
  return `${relativeDay(start, zone, now) ?? dayjs(start).format(DAY)} - ${dayjs(end).format(DAY)}`.toUpperCase();
}

/** The start line of an event card, from a wall-clock time of the event's zone, which it doesn't name. */
export const formatEventBillboardCardTime = (start: Date | null | undefined, zone: Zone, now: Date): string | null =>
  start ? startText(start, zone, now) : null;

/** The start line of an event's tag, from the start as the back end sends it. */
export function formatEventTagTime(start: string, zone: string, now: Date): string {
  const time = isoTimeToLocalTime(start, zone);
  return `${startText(time, zone, now)}${zoneTagAbroad(time, zone)}`;
}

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
  return relativeDay(start, timeZone, now) ?? dayjs(start).format(DATE).toUpperCase();
}
