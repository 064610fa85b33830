/*
 * Checks that two records match when their names differ only in accents, capitals, blanks or
 * punctuation.
 */
import { expect, test } from 'vitest';
import { hasSameName } from './same-name';

// Whole names are compared, not beginnings, so "Marc" does not match "Marcus".
test.each([
  ['José', 'Núñez', 'jose', 'NUNEZ ', true],
  ['Mary-Ann', 'O’Brien', 'Mary Ann', "O'Brien", true],
  ['J.', 'St. John', 'J', 'St John', true],
  ['Marc', 'Reed', 'Marcus', 'Reed', false],
  ['Dana', 'Reed', 'Dana', 'Ito', false],
])('%s %s and %s %s have the same name: %s', (firstName, lastName, otherFirst, otherLast, expected) => {
  expect(hasSameName({ firstName, lastName }, { firstName: otherFirst, lastName: otherLast })).toBe(expected);
});
