import dayjs from 'dayjs';
import { readUTC } from '@/foundation/time/zones';

const ago = (count: number, unit: string) => `${count} ${unit}${count > 1 ? 's' : ''} ago`;

/** "5 minutes ago", "1 day ago", "March 9". Days are calendar days. Empty for an invalid date. */
export function relativeTime(createdOn: string, present: Date): string {
  const time = dayjs(readUTC(createdOn));
  if (!time.isValid()) return '';
  const now = dayjs(present);
  if (!time.isSame(now, 'year')) return time.format('MMMM D, YYYY');
  const days = now.startOf('day').diff(time.startOf('day'), 'day');
  if (days > 3) return time.format('MMMM D');
  if (days > 0) return ago(days, 'day');
  const hours = now.diff(time, 'hour');
  if (hours > 0) return ago(hours, 'hour');
  const minutes = now.diff(time, 'minute');
  return minutes > 0 ? ago(minutes, 'minute') : 'Just now';
}
