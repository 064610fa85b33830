import dayjs from 'dayjs';
import { readUTC } from '@/foundation/time/zones';

/** How the back end says that a date was never given. */
export const NOT_GIVEN = '0001-01-01T00:00:00';

export const givenDateOfBirth = (stored: string | null | undefined): string | null =>
  stored && stored !== NOT_GIVEN ? stored : null;

/** A day is stored as its noon, so that it stays the same day in the zones around. */
export const dateOfBirthOn = (day: Date): string => dayjs(day).startOf('day').hour(12).toISOString();

/** The day on which the stored moment falls where the phone is. */
export const formatDateOfBirth = (stored: string, format: string): string => dayjs(readUTC(stored)).format(format);
