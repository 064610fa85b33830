import { expect, test } from 'vitest';
import { relativeTime } from './relative-time';

/** A time of the device, as the back end writes it. */
const sent = (local: string) => new Date(local).toISOString().replace('Z', '');

test.each([
  ['2026-06-20T10:00:59', '2026-06-20T10:00:00', 'Just now'],
  ['2026-06-20T10:01:00', '2026-06-20T10:00:00', '1 minute ago'],
  ['2026-06-20T12:00:00', '2026-06-20T10:00:00', '2 hours ago'],
  ['2026-06-21T00:05:00', '2026-06-20T23:50:00', '1 day ago'],
  ['2026-06-23T09:00:00', '2026-06-20T10:00:00', '3 days ago'],
  ['2026-06-24T00:00:00', '2026-06-20T23:59:00', 'June 20'],
  ['2026-01-01T00:05:00', '2025-12-31T23:50:00', 'December 31, 2025'],
])('at %s, %s is "%s"', (now, then, expected) => {
  expect(relativeTime(sent(then), new Date(now))).toBe(expected);
});

test('a text that is no time gives no line', () => expect(relativeTime('soon', new Date())).toBe(''));
