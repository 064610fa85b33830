import { afterEach, expect, it, vi } from 'vitest';
import { formatWithTimezone } from './format-with-timezone';
import { convertTimezoneToLetters, isoTimeToLocalTime, localTimeToTimeObj, readUTC, zonedTime } from './zones';

afterEach(() => vi.unstubAllEnvs());

const fields = (time: Date) => [time.getMonth() + 1, time.getDate(), time.getHours(), time.getMinutes()];

it.each([
  ['2022-03-05T18:00:00', 'America/Los_Angeles', [3, 5, 10, 0]],
  ['2022-03-05T18:00:00Z', 'America/Los_Angeles', [3, 5, 10, 0]],
  ['2022-03-05T18:00:00z', 'America/Los_Angeles', [3, 5, 10, 0]],
  ['2022-03-05T18:00:00.123+00:00', 'America/Los_Angeles', [3, 5, 10, 0]],
  ['2022-03-05T18:00:00-0800', 'America/New_York', [3, 5, 21, 0]],
  ['2022-07-05T07:00:00', 'America/Los_Angeles', [7, 5, 0, 0]],
  ['2022-03-05T18:00:00', 'Asia/Kolkata', [3, 5, 23, 30]],
  ['2022-03-05T18:00:00', 'Asia/Tokyo', [3, 6, 3, 0]],
  ['2022-03-05T18:00:00', 'No/Such_Zone', [3, 5, 10, 0]],
  ['2022-03-05T18:00:00', null, [3, 5, 10, 0]],
])('shows %s in %s by its own clock, on a device anywhere', (text, zone, expected) => {
  for (const device of ['America/Los_Angeles', 'UTC', 'Asia/Tokyo']) {
    vi.stubEnv('TZ', device);
    expect(fields(isoTimeToLocalTime(text, zone))).toEqual(expected);
  }
});

it('keeps missing and unreadable times unreadable', () => {
  expect(readUTC(undefined).getTime()).toBeNaN();
  expect(zonedTime('soon', 'America/Los_Angeles').getTime()).toBeNaN();
});

it.each(['America/Los_Angeles', 'Europe/Berlin', 'UTC'])(
  'sends the clock time that a device in %s showed',
  (device) => {
    vi.stubEnv('TZ', device);
    expect(localTimeToTimeObj(new Date(2026, 11, 24, 18)).toISOString()).toBe('2026-12-24T18:00:00.000Z');
    expect(localTimeToTimeObj(new Date(2026, 6, 4, 9, 5)).toISOString()).toBe('2026-07-04T09:05:00.000Z');
  },
);

it.each([
  ['2022-03-05T18:00:00', 'America/Los_Angeles', '(PST)'],
  ['2022-07-05T18:00:00', 'America/Los_Angeles', '(PDT)'],
  ['2022-07-05T18:00:00', 'Europe/Berlin', '(CEST)'],
  ['2022-07-05T18:00:00', 'Pacific/Honolulu', '(HST)'],
  ['2022-03-05T18:00:00', 'No/Such_Zone', '(PST)'],
  ['2022-03-05T18:00:00', null, undefined],
  [null, 'America/Los_Angeles', undefined],
])('tags %s in %s with %s', (text, zone, tag) => expect(convertTimezoneToLetters(text, zone)).toBe(tag));

it.each([
  ['2022-03-06T02:00:00', 'America/Los_Angeles', 'E, dd LLL p zzzz', 'Sat, 05 Mar 6:00 PM Pacific Standard Time'],
  ['2022-03-13T09:30:00', 'America/Los_Angeles', 'h:mm z', '1:30 PST'],
  ['2022-03-13T10:30:00', 'America/Los_Angeles', 'h:mm z', '3:30 PDT'],
  ['2022-07-05T18:00:00', 'No/Such_Zone', "MMMM d, yyyy 'at' p z", 'July 5, 2022 at 11:00 AM PDT'],
  ['soon', 'America/Los_Angeles', 'p', ''],
])('writes %s in %s by "%s"', (text, zone, pattern, written) => {
  for (const device of ['America/Los_Angeles', 'Asia/Tokyo']) {
    vi.stubEnv('TZ', device);
    expect(formatWithTimezone(isoTimeToLocalTime(text, zone), pattern, zone)).toBe(written);
  }
});
