/*
 * Writes the time line and the RSVP deadline of an event by the clock at its place. The stored
 * times are first converted to that place's local time, and the formatting works on the converted
 * dates.
 */
import dayjs from 'dayjs';
import { formatEventBillboardCardTime, trimMinutes } from '@/foundation/time/event-times';
import { convertTimezoneToLetters, isOver, isoTimeToLocalTime } from '@/foundation/time/zones';
import type { EventInfo } from '../records';

const SHORT_TIME = 'h:mm A';

/** When an event takes place, by the clock there: "SAT, 07 JAN 6 PM - 8 PM (PST)". */
export function getTimeString(event: EventInfo | null | undefined, now: Date): string {
  if (!event?.schedule) return '';
  const { onStart, onEnd, timeZone } = event.schedule;
  const start = isoTimeToLocalTime(onStart, timeZone);
  const end = isoTimeToLocalTime(onEnd, timeZone);
  // A missing start gives an invalid date, which must not reach the formatting.
  if (Number.isNaN(start.getTime())) return '';

  // An end equal to the start counts as no end, so such an event is never shown as running.
  const hasEnd = onEnd !== onStart && !Number.isNaN(end.getTime());
  const isRunning = hasEnd && isOver(start, timeZone, now) && !isOver(end, timeZone, now);
  const begins = isRunning
    ? `NOW, ${trimMinutes(dayjs(start).format(SHORT_TIME))}`
    : formatEventBillboardCardTime(start, timeZone, now);
  // Compares calendar days, not hours: an end shortly after midnight gets its weekday and date as
  // well.
  const isLater = dayjs(end).isAfter(start, 'day');
  const ends = trimMinutes(dayjs(end).format(isLater ? `ddd DD MMM ${SHORT_TIME}` : SHORT_TIME));
  const zone = convertTimezoneToLetters(onStart, timeZone);
  // The parts are put together before the capitals are made, so "Jan" and "Tomorrow" become
  // capitals too. A running event has two spaces after the dash.
  return `${begins}${hasEnd ? ` - ${isRunning ? ' ' : ''}${ends}` : ''}${zone ? ` ${zone}` : ''}`.toUpperCase();
}

/** The RSVP deadline: "Register By 5:00 PM on 1/6". */
export function getRsvpByString(deadline: string | null | undefined, timeZone: string | null | undefined): string {
  if (!deadline || !timeZone) return '';
  // Square brackets keep dayjs from reading the letters of the words as parts of the date.
  return dayjs(isoTimeToLocalTime(deadline, timeZone)).format(`[Register By] ${SHORT_TIME} [on] M/D`);
}
