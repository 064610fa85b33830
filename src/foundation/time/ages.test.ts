/*
 * Checks how the age of a post, a discussion or an e-mail is worded, from whole units of elapsed
 * time up to plain dates. The current time is passed in, so no clock is faked. The device's zone
 * is fixed before each test, because the dates shown follow the device's calendar.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  formatBoardPostTime,
  formatDiscussionTime,
  formatEmailSentTime,
  getDiffInDays,
  getDiffInHours,
  getDiffInMinutes,
} from './ages';

const now = new Date('2022-03-15T19:00:00Z'); // noon on the device, two days after its clocks went forward

beforeEach(() => void vi.stubEnv('TZ', 'America/Los_Angeles'));
afterEach(() => void vi.unstubAllEnvs());

// Times without an offset are read as UTC. 04:00 on 11 March is thus 20:00 on the 10th on the
// device, and at more than three days old it reads "March 10". Future and unreadable times give no
// positive count in any unit, so they end at "Just now".
describe('the age of a post', () => {
  it.each([
    ['2022-03-15T18:59:30', 'Just now'],
    ['2022-03-15T18:58:30', '1 minute ago'],
    ['2022-03-15T18:01:00Z', '59 minutes ago'],
    ['2022-03-15T17:59:00+00:00', '1 hour ago'],
    ['2022-03-14T19:30:00', '23 hours ago'],
    ['2022-03-13T14:00:00', '2 days ago'],
    ['2022-03-12T20:00:00', '3 days ago'], // noon to noon: one of the days had 23 hours
    ['2022-03-11T04:00:00', 'March 10'],
    ['2021-03-14T04:00:00', 'March 13, 2021'],
    ['2022-03-16T19:00:00', 'Just now'],
    ['', 'Just now'],
    ['once', 'Just now'],
  ])('%s reads %s', (text, age) => expect(formatBoardPostTime(text, now)).toBe(age));
});

// A minute and a half ahead is -1.5, cut to -1, so a real difference can equal the mark for an
// unreadable time.
it('counts whole units, cut toward zero, and -1 without a readable time', () => {
  expect(getDiffInMinutes('2022-03-15T19:01:30', now)).toBe(-1);
  expect(getDiffInHours('2022-03-15T21:59:00', now)).toBe(-2);
  expect(getDiffInDays('2022-03-15T20:00:00', now)).toBe(0);
  expect([undefined, 'once'].map((text) => getDiffInDays(text, now))).toEqual([-1, -1]);
});

// 17:05 UTC is 10:05 on the device, seven hours behind. An unreadable text is shown as it came.
it.each([
  ['2022-03-15T17:05:00', '10:05'],
  ['2022-03-15T06:30:00', '14 Mar'], // still the 14th on the device
  ['2022-03-05T18:00:00Z', '5 Mar'],
  ['once', 'once'],
])('an e-mail sent at %s shows %s', (text, sent) => expect(formatEmailSentTime(text, now)).toBe(sent));

// 28 December is only 23 days back, but its year is earlier than the current one, so the year is
// shown. "soon" has no valid year, fails that comparison and falls through to the wording for
// posts.
it.each([
  ['2026-01-20T11:59:30', 'Just now'],
  ['2026-01-20T11:00:00', '1 hour ago'],
  ['2026-01-19T10:00:00', '1 day ago'],
  ['2026-01-10T12:00:00', 'January 10'],
  ['2025-12-28T12:00:00', 'December 28, 2025'],
  ['2027-01-01T12:00:00', 'Just now'],
  ['soon', 'Just now'],
])('at noon on 20 January 2026, a discussion of %s reads "%s"', (time, text) => {
  expect(formatDiscussionTime(time, new Date('2026-01-20T12:00:00Z'))).toBe(text);
});
