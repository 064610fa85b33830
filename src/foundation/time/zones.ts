const FALLBACK_ZONE = 'America/Los_Angeles';

const CLOCK: Intl.DateTimeFormatOptions = {
  hour12: false,
  year: 'numeric',
  month: 'numeric',
  day: 'numeric',
  hour: 'numeric',
  minute: 'numeric',
  second: 'numeric',
};

const formatters = new Map<string, Intl.DateTimeFormat>();

/** Making a formatter is slow on phones, and a list asks for the same zone in every row. */
function formatterOf(zone: string, options = CLOCK): Intl.DateTimeFormat {
  const key = `${zone} ${options.timeZoneName}`;
  let formatter = formatters.get(key);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat('en-US', { ...options, timeZone: zone });
    formatters.set(key, formatter);
  }
  return formatter;
}

function usableZone(zone: string | null | undefined): string {
  if (!zone) return FALLBACK_ZONE;
  try {
    formatterOf(zone);
    return zone;
  } catch {
    return FALLBACK_ZONE;
  }
}

/** What the clocks of a zone show at an instant: year, month (January is 1), day, hour, minute and second. */
export function clockAt(instant: Date, zone: string | null | undefined) {
  // Only the digits are read, because the separators differ between JavaScript engines.
  const digits = formatterOf(usableZone(zone)).format(instant).match(/\d+/g) ?? [];
  const [month = 1, day = 1, year = 0, hour = 0, minute = 0, second = 0] = digits.map(Number);
  return [year, month, day, hour % 24, minute, second] as const;
}

/**
 * The wall-clock time of an instant in a zone, as a date whose local fields (`getHours()` and so on) show it. Use such
 * dates only for display and for comparing with others of the same zone; their timestamp is not the real one.
 */
export function zonedTime(time: Date | string, zone: string | null | undefined): Date {
  const instant = new Date(time);
  if (Number.isNaN(instant.getTime())) return instant;
  const [year, month, ...rest] = clockAt(instant, zone);
  return new Date(year, month - 1, ...rest);
}

/** How the back end says that there is no time. */
export const NO_TIME = '0001-01-01T00:00:00';

/** Whether a back-end timestamp names a time. "No time" may also have a zone suffix. */
export const isTime = (text: string | null | undefined): text is string => !!text && !text.startsWith(NO_TIME);

/** Parses a back-end timestamp, which is UTC even without a zone suffix. */
export function readUTC(text: string | null | undefined): Date {
  const isWithoutZone = !!text && /\d:\d\d/.test(text) && !/(z|[+-]\d\d:?\d\d)$/i.test(text);
  return new Date(isWithoutZone ? `${text}Z` : (text ?? Number.NaN));
}

/** A time text of the back end as wall-clock time in a zone; see `zonedTime`. */
export const isoTimeToLocalTime = (text: string | null | undefined, zone: string | null | undefined): Date =>
  zonedTime(readUTC(text), zone);

/** The instant whose UTC fields equal the date's local ones: how event times are sent. */
export const localTimeToTimeObj = (time: Date): Date => new Date(time.getTime() - time.getTimezoneOffset() * 60_000);

/** The same for a time text of the back end. Right also in the hour that the device's own clocks skip in spring. */
export const isoTimeToTimeObj = (text: string, zone: string | null | undefined): Date =>
  new Date(shownAt(readUTC(text), zone));

/** What the clocks of a zone show at an instant, as if it were UTC. */
function shownAt(instant: Date, zone: string | null | undefined): number {
  const [year, month, ...rest] = clockAt(instant, zone);
  return Date.UTC(year, month - 1, ...rest);
}

/** The instant at which the clocks of a zone show this wall-clock time. */
export function instantOf(time: Date, zone: string | null | undefined): Date {
  const shown = localTimeToTimeObj(time).getTime();
  const minusOffset = (instant: Date) => new Date(shown - shownAt(instant, zone) + instant.getTime());
  // The first offset is a guess, which can be wrong near a change of the clocks.
  return minusOffset(minusOffset(new Date(shown)));
}

/** @unused */
export const getUTCDate = (time: Date | string): Date => zonedTime(time, 'UTC');

/** Whether a wall-clock time of the zone has passed. It passes as its minute begins. */
export const isOver = (time: Date, zone: string | null | undefined, now: Date): boolean => zonedTime(now, zone) >= time;

/** "PDT", or "Pacific Daylight Time". */
export function zoneName(instant: Date, zone: string | null | undefined, length: 'short' | 'long'): string {
  const text = formatterOf(usableZone(zone), { timeZoneName: length }).format(instant);
  return /[A-Z].*/.exec(text)?.[0] ?? '';
}

/** The zone's tag beside a time, such as "(PDT)": the initials of its long name. */
export function convertTimezoneToLetters(
  text: string | null | undefined,
  zone: string | null | undefined,
): string | undefined {
  if (!text || !zone) return undefined;
  const instant = readUTC(text);
  if (Number.isNaN(instant.getTime())) return undefined;

  // Every engine knows the short names of the zones in the United States, not every one the long names.
  const short = zoneName(instant, zone, 'short');
  if (/^[PMCE][SD]T$/.test(short)) return `(${short})`;
  const words = zoneName(instant, zone, 'long').split(' ');
  return `(${words.length > 1 ? words.map((word) => word[0]).join('') : words[0]})`;
}

/** The tag with a blank before it, for a wall-clock time of a zone; empty where the device's clocks show the same. */
export function zoneTagAbroad(time: Date, zone: string | null | undefined): string {
  if (Number.isNaN(time.getTime())) return '';
  const instant = instantOf(time, zone);
  const tag = instant.getTime() !== time.getTime() && convertTimezoneToLetters(instant.toISOString(), zone);
  return tag ? ` ${tag}` : '';
}
