/*
 * Checks the time texts of events and posts: start lines, date ranges and the lines shown while an
 * event runs. Raw times are first turned into wall-clock times of the event's zone, and these go
 * to the formatters together with that zone and the current instant. The device's zone is set to
 * the event's before each test; one test moves the device abroad to bring out the zone's name.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  formatEventBillboardCardTime,
  formatEventTagTime,
  formatEventTime,
  formatPostDetailTime,
  formatPostListTime,
  trimMinutes,
} from './event-times';
import { isoTimeToLocalTime } from './zones';

const LA = 'America/Los_Angeles';

beforeEach(() => void vi.stubEnv('TZ', LA));
afterEach(() => void vi.unstubAllEnvs());

/** This time in Los Angeles, in March 2022 (standard time, UTC-8). */
const at = (day: string, time: string) => new Date(`2022-03-${day}T${time}:00-08:00`);

describe('the time line of an event', () => {
  const evening = ['2022-03-06T02:00:00', '2022-03-06T04:00:00'] as const; // Saturday the 5th, 18:00 to 20:00
  const weekend = ['2022-03-06T02:00:00', '2022-03-07T17:30:00'] as const; // Saturday 18:00 to Monday 9:30
  const untilMorning = ['2022-03-06T02:00:00Z', '2022-03-06T10:30:00Z'] as const; // Saturday 18:00 to Sunday 2:30

  // The start itself counts as begun, so 18:00 already gives the end line; at 20:00 the end has
  // passed and the start line returns. In a range only the first day can become "TODAY" or
  // "TOMORROW"; the last day stays a date.
  it.each([
    [evening, '03', '12:00', 'SAT, 05 MAR 6 PM'],
    [evening, '04', '12:00', 'TOMORROW 6 PM'],
    [evening, '05', '17:59', 'TODAY 6 PM'],
    [evening, '05', '18:00', 'ENDS AT 8 PM'],
    [evening, '05', '20:00', 'TODAY 6 PM'],
    [evening, '09', '12:00', 'SAT, 05 MAR 6 PM'],
    [weekend, '03', '12:00', '05 MAR - 07 MAR'],
    [weekend, '04', '12:00', 'TOMORROW - 07 MAR'],
    [weekend, '05', '12:00', 'TODAY - 07 MAR'],
    [weekend, '05', '20:00', 'ENDS ON 07 MAR AT 9:30 AM'],
    [weekend, '06', '12:00', 'ENDS TOMORROW AT 9:30 AM'],
    [weekend, '07', '08:00', 'ENDS AT 9:30 AM'],
    [weekend, '07', '10:00', '05 MAR - 07 MAR'],
    [untilMorning, '05', '12:00', 'TODAY - 06 MAR'],
    [untilMorning, '05', '23:00', 'ENDS TOMORROW AT 2:30 AM'],
  ])('%s on the %s at %s reads %s', ([start, end], day, time, line) => {
    const now = at(day, time);
    expect(formatEventTime(isoTimeToLocalTime(start, LA), isoTimeToLocalTime(end, LA), LA, now)).toBe(line);
  });

  // An end that is invalid or before the start counts as none, so even an hour after the start the
  // line shows the start and not "ENDS AT".
  it('shows only the start when there is no end, and nothing without a start', () => {
    const now = at('05', '19:00');
    const start = isoTimeToLocalTime(evening[0], LA);
    expect(formatEventTime(start, isoTimeToLocalTime(null, LA), LA, now)).toBe('TODAY 6 PM');
    expect(formatEventTime(start, isoTimeToLocalTime('0001-01-01T00:00:00', LA), LA, now)).toBe('TODAY 6 PM');
    expect(formatEventTime(isoTimeToLocalTime(undefined, LA), start, LA, now)).toBe('');
  });

  it('follows the calendar and the clock of the place abroad, and names its zone', () => {
    vi.stubEnv('TZ', 'Asia/Tokyo');
    const now = new Date('2022-03-05T20:00:00Z'); // 5:00 on the 6th in Tokyo, noon on the 5th in Los Angeles
    const line = (start: string, end: string) =>
      formatEventTime(isoTimeToLocalTime(start, LA), isoTimeToLocalTime(end, LA), LA, now);
    expect(line(...evening)).toBe('TODAY 6 PM (PST)');
    // It began at 11 AM on the 5th in Los Angeles, an hour before `now`, so the line gives its
    // end.
    expect(line('2022-03-05T19:00:00', '2022-03-06T19:00:00')).toBe('ENDS TOMORROW AT 11 AM (PST)');
    // The zone's name is that of the event's start, not of today: in July it is PDT, although
    // `now` is in March.
    expect(line('2022-07-06T01:00:00', '2022-07-08T01:00:00')).toBe('05 JUL - 07 JUL (PDT)');
    expect(formatEventTagTime('2022-03-06T17:00:00', LA, now)).toBe('TOMORROW 9 AM (PST)');
  });
});

it.each([
  ['2022-03-06T17:00:00', 'TOMORROW 9 AM'],
  ['2022-03-06T02:30:00Z', 'TODAY 6:30 PM'],
  ['2022-03-08T20:00:00+00:00', 'TUE, 08 MAR 12 PM'],
])('tags and cards show the start %s as %s', (start, text) => {
  const now = at('05', '12:00');
  expect(formatEventTagTime(start, LA, now)).toBe(text);
  // The tag takes the raw time and the card a wall-clock time. They agree here because the device
  // is in the event's zone; abroad only the tag would add the zone's name.
  expect(formatEventBillboardCardTime(isoTimeToLocalTime(start, LA), LA, now)).toBe(text);
});

// Both formatters give null without a start or a time zone, so `timeZone` is part of the post.
// 02:00 UTC on the 6th is 18:00 on the 5th in Los Angeles, hence "MAR 05 2022".
it('gives dates of posts', () => {
  const now = at('05', '12:00');
  const post = { onStart: '2022-03-06T02:00:00', onEnd: '2022-03-07T17:30:00', timeZone: LA };
  expect(formatPostDetailTime(post)).toBe('MAR 05 2022 - MAR 07 2022');
  expect(formatPostListTime(post, now)).toBe('TODAY');
  expect(formatPostListTime({ ...post, onStart: '2022-04-01T12:00:00' }, now)).toBe('APR 01 2022');
});

// Only the first ":00" is removed, so the second time in a text keeps its minutes.
it.each([
  ['6:00 PM', '6 PM'],
  ['10:00 AM', '10 AM'],
  ['6:30 PM', '6:30 PM'],
  ['6:00 PM to 8:00 PM', '6 PM to 8:00 PM'],
])('trims %s to %s', (text, trimmed) => expect(trimMinutes(text)).toBe(trimmed));
