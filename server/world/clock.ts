import { clockAt } from '@/foundation/time/zones';

/** Times as the server keeps them, and those of the first day, counted from the moment at which a world is made. */

const MINUTE = 60_000;

/** Stands for a time that was never set. */
export const NO_TIME = '0001-01-01T00:00:00';

/** As the records of the back end carry it: UTC without saying so. */
const written = (time: Date) => time.toISOString().slice(0, 19);

export const now = () => written(new Date());

export const ago = ({ days = 0, hours = 0, minutes = 0 }) =>
  written(new Date(Date.now() - (days * 24 * 60 + hours * 60 + minutes) * MINUTE));

/** The zone of the first day's community. */
export const ZONE = 'America/Los_Angeles';

/** What a zone's clock shows at a moment, as if it were UTC. */
function wallClock(time: number, zone = ZONE): number {
  const [year, month, ...rest] = clockAt(new Date(time), zone);
  return Date.UTC(year, month - 1, ...rest);
}

/** The moment at which a zone's clock shows a time, which is given as if it were UTC. */
export function momentOf(shown: number, zone = ZONE): string {
  const offsetAt = (time: number) => wallClock(time, zone) - time;
  // Near a change of the clocks, the offset of the moment itself can be another than that of the time taken for UTC.
  return written(new Date(shown - offsetAt(shown - offsetAt(shown))));
}

/** The moment at which the community's clock shows this time so many days from today; for example 18.5 is 6:30 PM. */
export function onDay(daysFromToday: number, hour: number): string {
  const today = new Date(wallClock(Date.now())).setUTCHours(0, 0, 0, 0);
  return momentOf(today + (daysFromToday * 24 + hour) * 60 * MINUTE);
}

/** The next such weekday (0 is Sunday), today included, as days from today. */
export function daysUntil(weekday: number): number {
  return (weekday - new Date(wallClock(Date.now())).getUTCDay() + 7) % 7;
}
