import dayjs from 'dayjs';
import { isTime } from './zones';

const WRITTEN = 'YYYY-MM-DD';

/**
 * A stored date of birth as it is sent: the day alone, such as "1990-03-05". The back end puts a time behind it, which means
 * nothing: a birthday is the same day in every time zone.
 */
export const givenDateOfBirth = (stored: string | null | undefined): string | null =>
  isTime(stored) ? stored.slice(0, WRITTEN.length) : null;

/** That day on the phone's own calendar, to be formatted or shown in a picker. */
export function birthdayOf(stored: string | null | undefined): dayjs.Dayjs | undefined {
  const day = givenDateOfBirth(stored);
  return day ? dayjs(day) : undefined;
}

/** What a picker's day is sent as. */
export const dateOfBirthOn = (picked: Date): string => dayjs(picked).format(WRITTEN);
