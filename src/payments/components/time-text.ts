import dayjs from 'dayjs';
import { readUTC } from '@/foundation/time/zones';

/** A time of the back end by the device's clock; empty where it cannot be read. */
export function timeText(text: string | undefined, format: string): string {
  const time = dayjs(readUTC(text));
  return time.isValid() ? time.format(format) : '';
}
