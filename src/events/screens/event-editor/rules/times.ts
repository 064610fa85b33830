import dayjs from 'dayjs';
import { isoTimeToLocalTime, isoTimeToTimeObj, localTimeToTimeObj, readUTC } from '@/foundation/time/zones';
import type { EventInfo } from '../../../records';

/** Each date's local fields hold the time at the event's location, whatever the device's time zone. */
export interface EventTimes {
  start: Date;
  end: Date;
  isEndShown: boolean;
  deadline: Date;
}

export const hoursAfter = (time: Date, hours: number): Date => dayjs(time).add(hours, 'hour').toDate();

export const defaultEnd = (start: Date): Date => hoursAfter(start, 2);
export const latestDeadline = (start: Date): Date => hoursAfter(start, -1);

/** An event without an end of its own ends when it starts. */
const lengthInMs = ({ onStart, onEnd }: EventInfo['schedule']) =>
  readUTC(onEnd).getTime() - readUTC(onStart).getTime() || 0;

/** A week from today at 18:00. Of a copied event only the length is kept. */
export function timesOfNewEvent(now: Date, copied?: EventInfo): EventTimes {
  const start = dayjs(now).add(7, 'day').hour(18).startOf('hour').toDate();
  const then = copied && timesOfEvent(copied, now);
  const isEndShown = then?.isEndShown ?? false;
  const end = then && isEndShown ? afterLength(then, start) : defaultEnd(start);
  return { start, end, isEndShown, deadline: latestDeadline(start) };
}

export function timesOfEvent({ schedule, options }: EventInfo, now: Date): EventTimes {
  const atPlace = (text: string) => isoTimeToLocalTime(text, schedule.timeZone);
  const start = schedule.onStart ? atPlace(schedule.onStart) : now;
  const isEndShown = lengthInMs(schedule) > 0;
  return {
    start,
    end: isEndShown ? atPlace(schedule.onEnd) : defaultEnd(start),
    isEndShown,
    deadline: options.hasRegistrationDeadLine && options.rsvpDeadLine ? atPlace(options.rsvpDeadLine) : start,
  };
}

/** The new end, so that the event takes as long as before. It goes by the clock, also where the clocks change before that. */
function afterLength({ start, end }: EventTimes, newStart: Date): Date {
  const length = localTimeToTimeObj(end).getTime() - localTimeToTimeObj(start).getTime();
  const moved = new Date(newStart);
  moved.setMinutes(moved.getMinutes() + length / 60_000);
  return moved;
}

/** Until somebody picks a deadline, it is the latest that is possible. */
export const isDeadlinePicked = ({ start, deadline }: EventTimes): boolean =>
  deadline.getTime() !== latestDeadline(start).getTime();

/** Moves the end and the deadline along with the start. A deadline that was picked for a new event stays as long as it fits. */
export function moveStart(times: EventTimes, start: Date, isNew: boolean): Partial<EventTimes> {
  const latest = latestDeadline(start);
  const isKept = isNew && isDeadlinePicked(times) && times.deadline <= latest;
  return { start, end: afterLength(times, start), deadline: isKept ? times.deadline : latest };
}

export const pastStartMessage = (start: Date, now: Date) =>
  start <= now ? 'An event can’t be created in the past.' : undefined;

export const endOf = ({ start, end, isEndShown }: EventTimes): Date => (isEndShown ? end : defaultEnd(start));

/** The local time followed by a "Z". The back end interprets it in the time zone of the event's location. */
export const toRequestTime = (time: Date): string => localTimeToTimeObj(time).toISOString();

/** The same for an edited event's time, whose stored text still counts if nobody has touched it. */
export const toRequestTimeOfEdit = (time: Date, stored: string, zone: string): string =>
  time.getTime() === isoTimeToLocalTime(stored, zone).getTime()
    ? isoTimeToTimeObj(stored, zone).toISOString()
    : toRequestTime(time);

export const timeText = (time: Date): string => dayjs(time).format('ddd, D MMM h:mm A');
