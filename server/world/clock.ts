import dayjs from 'dayjs';
import { clockAt, isoTimeToLocalTime } from '@/foundation/time/zones';

/** Times in the server's format, and relative times for the sample data. */

const MINUTE = 60_000;

/** Stands for a time that was never set. */
export const NO_TIME = '0001-01-01T00:00:00';

/** The format of the back end's records: UTC, without the "Z". */
const storedTime = (time: Date) => time.toISOString().slice(0, 19);

export const now = () => storedTime(new Date());

export const ago = ({ days = 0, hours = 0, minutes = 0 }) =>
  storedTime(new Date(Date.now() - (days * 24 * 60 + hours * 60 + minutes) * MINUTE));

/** The time zone of the sample community. */
export const ZONE = 'America/Los_Angeles';

/** What a zone's clock shows at a moment, as if it were UTC. */
function wallClock(time: number, zone = ZONE): number {
  const [year, month, ...rest] = clockAt(new Date(time), zone);
  return Date.UTC(year, month - 1, ...rest);
}

/** Converts a zone's wall-clock time, given as if it were UTC, to a stored time. */
export function fromWallClock(shown: number, zone = ZONE): string {
  const offsetAt = (time: number) => wallClock(time, zone) - time;
  // The first offset is a guess, which can be wrong near a daylight-saving change; the second lookup corrects it.
  return storedTime(new Date(shown - offsetAt(shown - offsetAt(shown))));
}

/** The moment at which the community's clock shows this time so many days from today; for example 18.5 is 6:30 PM. */
export function onDay(daysFromToday: number, hour: number): string {
  const today = new Date(wallClock(Date.now())).setUTCHours(0, 0, 0, 0);
  return fromWallClock(today + (daysFromToday * 24 + hour) * 60 * MINUTE);
}

/** The day of a stored time by a zone's clock, as notices write it: "Tue, 6 Jan". */
export const dayText = (time: string, zone = ZONE): string =>
  dayjs(isoTimeToLocalTime(time, zone)).format('ddd, D MMM');

/** The next such weekday (0 is Sunday), today included, as days from today. */
export function daysUntil(weekday: number): number {
  return (weekday - new Date(wallClock(Date.now())).getUTCDay() + 7) % 7;
}

export const isBeforeToday = (time: string): boolean => time < onDay(0, 0);
