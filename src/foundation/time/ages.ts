import dayjs from 'dayjs';
import { readUTC } from './zones';

/** Whole units from a time to now, cut toward zero; -1 for a missing or unreadable time. */
function getDiff(text: string | null | undefined, now: Date, unit: 'minute' | 'hour' | 'day'): number {
  const difference = dayjs(now).diff(readUTC(text), unit);
  return Number.isNaN(difference) ? -1 : difference;
}

export const getDiffInMinutes = (text: string | null | undefined, now: Date): number => getDiff(text, now, 'minute');
export const getDiffInHours = (text: string | null | undefined, now: Date): number => getDiff(text, now, 'hour');
export const getDiffInDays = (text: string | null | undefined, now: Date): number => getDiff(text, now, 'day');

const ago = (count: number, unit: string) => `${count} ${unit}${count > 1 ? 's' : ''} ago`;

/** The age of a post, comment or review: "5 minutes ago", "3 days ago", then its date. */
export function formatBoardPostTime(text: string | null | undefined, now: Date): string {
  const days = getDiffInDays(text, now);
  if (days > 3) return dayjs(readUTC(text)).format(days > 365 ? 'MMMM D, YYYY' : 'MMMM D');
  if (days > 0) return ago(days, 'day');
  const hours = getDiffInHours(text, now);
  if (hours > 0) return ago(hours, 'hour');
  const minutes = getDiffInMinutes(text, now);
  return minutes > 0 ? ago(minutes, 'minute') : 'Just now';
}

/** As the age of a post, but a time of an earlier calendar year is always given with that year. */
export function formatDiscussionTime(text: string, now: Date): string {
  const time = dayjs(readUTC(text));
  return time.year() < now.getFullYear() ? time.format('MMMM D, YYYY') : formatBoardPostTime(text, now);
}

/** When an e-mail was sent: the time today, else the day. */
export function formatEmailSentTime(text: string, now: Date): string {
  const sent = dayjs(readUTC(text));
  if (!sent.isValid()) return text;
  return sent.format(sent.isSame(now, 'day') ? 'h:mm' : 'D MMM');
}
