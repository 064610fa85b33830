import { expect, test } from 'vitest';
import type { EventInfo } from '@/events/records';
import { monthSections } from './month-sections';

const at = (id: number, onStart: string) =>
  ({ id, schedule: { onStart, timeZone: 'America/Los_Angeles' } }) as EventInfo;

test('events fall into the months of their own zone, in the order of the list and once each', () => {
  const lateInMay = at(1, '2030-06-01T06:30:00');
  const sections = monthSections([lateInMay, at(2, '2030-06-01T07:30:00'), at(3, '2030-05-02T18:00:00'), lateInMay]);
  expect(sections.map(({ title, data }) => [title, data.map(({ id }) => id)])).toEqual([
    ['May 2030', [1, 3]],
    ['June 2030', [2]],
  ]);
});
