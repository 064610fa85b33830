import { expect, onTestFinished, test, vi } from 'vitest';
import { formatDiscussionTime, getDiscussionImage, rightsOf } from './discussion-rules';

test.each([
  ['2026-01-20T11:59:30', 'Just now'],
  ['2026-01-20T11:00:00', '1 hour ago'],
  ['2026-01-19T10:00:00', '1 day ago'],
  ['2026-01-10T12:00:00', 'January 10'],
  ['2025-12-28T12:00:00', 'December 28, 2025'],
  ['2027-01-01T12:00:00', 'Just now'],
  ['soon', 'Just now'],
])('at noon on 20 January 2026, %s reads "%s"', (time, text) => {
  vi.setSystemTime('2026-01-20T12:00:00Z');
  onTestFinished(() => void vi.useRealTimers());
  expect(formatDiscussionTime(time)).toBe(text);
});

test.each([
  ['the author', 1, false, { mayReport: false, mayDelete: true }],
  ['an admin', 2, true, { mayReport: true, mayDelete: true }],
  ['anybody else', 2, false, { mayReport: true, mayDelete: false }],
])('the menu of %s', (_, userId, isAdmin, rights) => {
  expect(rightsOf({ authorId: 1 }, userId, isAdmin)).toEqual(rights);
});

test('a discussion has a picture only with a name for it', () => {
  expect(getDiscussionImage('')).toBeNull();
  expect(getDiscussionImage('field.png')).toMatch(/\/thumbnailcontainer\/field\.png$/);
});
