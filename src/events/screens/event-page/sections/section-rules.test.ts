/*
 * Checks the rules behind the avatars and the score board as tables of cases, calling the
 * functions directly without rendering anything.
 */
import { expect, test } from 'vitest';
import { headCountOf } from '../../../capacity';
import { avatarsOf } from './attendance';
import { scoreRows } from './score-rows';

// A case lists the guests per answer, the expected heads and the overlay numbers. In the last one,
// 5 answers and 3 guests make 8 heads, and 8 - 3 leaves 5 for the fourth avatar.
test.each<[number[], number, (number | undefined)[]]>([
  [[], 0, []],
  [[0, 4, 0], 7, [undefined, undefined, undefined]],
  [[0, 2, 0, 1, 0], 8, [undefined, undefined, undefined, 5]],
])('answers with %j guests are %i heads', (guestCounts, heads, numbers) => {
  const rsvps = guestCounts.map((guests) => ({ guests }));
  expect(headCountOf(rsvps)).toBe(heads);
  expect(avatarsOf(rsvps).map(({ overLayNumber }) => overLayNumber)).toEqual(numbers);
});

// A draw and a lone competitor have no winner, so their colours stay neutral even after the end.
test.each<[number[], 'before' | 'during' | 'after', string[]]>([
  [[0, 0], 'before', ['- gray2', '- gray2']],
  [[0, 1], 'before', ['0 gray2', '1 gray2']],
  [[0, 0], 'during', ['0 gray2', '0 gray2']],
  [[2, 1], 'during', ['2 gray2', '1 gray2']],
  [[2, 1], 'after', ['2 primary8', '1 gray5']],
  [[0, 3], 'after', ['0 gray5', '3 primary8']],
  [[1, 1], 'after', ['1 gray2', '1 gray2']],
  [[4], 'after', ['4 gray2']],
])('the score %j %s the game', (scores, when, shown) => {
  // The index serves as the id, which keeps competitors with equal scores apart.
  const competitors = scores.map((score, id) => ({ id, name: '', score }));
  const rows = scoreRows(competitors, when !== 'before', when === 'after');
  expect(rows.map(({ score, scoreColor }) => `${score} ${scoreColor}`)).toEqual(shown);
});
