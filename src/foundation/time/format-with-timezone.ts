import dayjs from 'dayjs';
import { instantOf, zoneName } from './zones';

/** The Unicode date symbols that Day.js spells differently. "p" is the short time. */
const IN_DAYJS: Partial<Record<string, string>> = {
  p: 'h:mm A',
  a: 'A',
  d: 'D',
  dd: 'DD',
  E: 'ddd',
  EEE: 'ddd',
  EEEE: 'dddd',
  LLL: 'MMM',
  LLLL: 'MMMM',
  yy: 'YY',
  yyyy: 'YYYY',
};

/** A text in single quotes, or a run of one letter. */
const TOKEN = /'([^']*)'|([a-z])\2*/gi;

/**
 * Writes a wall-clock time of a zone (see `zonedTime`) by a pattern of Unicode date symbols, such as "E, dd LLL p zzzz".
 * "zzzz" is the zone's long name at that time, and fewer letters its short one. An unreadable time gives the empty text.
 * @unused
 */
export function formatWithTimezone(time: Date, pattern: string, timeZone: string | null | undefined): string {
  if (Number.isNaN(time.getTime())) return '';
  return pattern.replace(TOKEN, (symbol, quoted?: string) => {
    if (quoted !== undefined) return quoted || "'";
    if (symbol.startsWith('z'))
      return zoneName(instantOf(time, timeZone), timeZone, symbol === 'zzzz' ? 'long' : 'short');
    return dayjs(time).format(IN_DAYJS[symbol] ?? symbol);
  });
}
