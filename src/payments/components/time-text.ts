import dayjs from 'dayjs';
import { readUTC } from '@/foundation/time/zones';

/** Formats a UTC timestamp in the device's time zone; empty if it is invalid. */
export function timeText(text: string | undefined, format: string): string {
  const time = dayjs(readUTC(text));
  return time.isValid() ? time.format(format) : '';
}
