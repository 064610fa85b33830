/*
 * Checks the time line of an event before, during and after it, with and without a usable end, and
 * the text of the RSVP deadline.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { EventInfo } from '../records';
import { getRsvpByString, getTimeString } from './time-texts';

const timeZone = 'America/Los_Angeles';
/**
 * In UTC, which is 6 PM on Saturday 7 January in Los Angeles. The date there differs from the one
 * written here.
 */
const START = '2023-01-08T02:00:00';

// The `now` values below have no zone and are read by the device's clock, so that clock must be
// the one at the event.
beforeEach(() => void vi.stubEnv('TZ', timeZone));
afterEach(() => void vi.unstubAllEnvs());

// The event runs from 6 PM to 8 PM: 17:59 is still TODAY, 19:00 is NOW, and 20:01 is TODAY again.
// An end on another day brings its own date. An end that is empty or equal to the start is left
// out.
test.each([
  ['2023-01-01T12:00', '2023-01-08T04:00:00', 'SAT, 07 JAN 6 PM - 8 PM (PST)'],
  ['2023-01-06T12:00', '2023-01-08T04:00:00', 'TOMORROW 6 PM - 8 PM (PST)'],
  ['2023-01-07T17:59', '2023-01-08T04:00:00', 'TODAY 6 PM - 8 PM (PST)'],
  ['2023-01-07T19:00', '2023-01-08T04:00:00', 'NOW, 6 PM -  8 PM (PST)'],
  ['2023-01-07T20:01', '2023-01-08T04:00:00', 'TODAY 6 PM - 8 PM (PST)'],
  ['2023-01-01T12:00', '2023-01-09T18:30:00', 'SAT, 07 JAN 6 PM - MON 09 JAN 10:30 AM (PST)'],
  ['2023-01-01T12:00', START, 'SAT, 07 JAN 6 PM (PST)'],
  ['2023-01-01T12:00', '', 'SAT, 07 JAN 6 PM (PST)'],
])('at %s an event until %s reads %s', (now, onEnd, expected) => {
  const event = { schedule: { onStart: START, onEnd, timeZone } } as EventInfo;
  expect(getTimeString(event, new Date(now))).toBe(expected);
});

test('without an event, a schedule or a start there is no time line', () => {
  expect(getTimeString(null, new Date())).toBe('');
  expect(getTimeString({} as EventInfo, new Date())).toBe('');
  expect(getTimeString({ schedule: { onStart: '', onEnd: '', timeZone } } as EventInfo, new Date())).toBe('');
});

test('an event without a zone has no tag', () => {
  const schedule = { onStart: START, onEnd: '2023-01-08T04:00:00' };
  expect(getTimeString({ schedule } as EventInfo, new Date('2023-01-01T12:00'))).toBe('SAT, 07 JAN 6 PM - 8 PM');
});

// 01:00 UTC on 7 January is 5 PM on the 6th at the event, so the day changes too. Without a
// deadline or a zone the text is empty.
test('the deadline is told by the clock at the event', () => {
  expect(getRsvpByString('2023-01-07T01:00:00', timeZone)).toBe('Register By 5:00 PM on 1/6');
  expect(getRsvpByString('2023-01-07T01:00:00', undefined)).toBe('');
  expect(getRsvpByString(undefined, timeZone)).toBe('');
});
