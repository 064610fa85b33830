/*
 * Checks that name and search text are simplified alike before one is sought in the other.
 */
import { expect, test } from 'vitest';
import { matchesSearch } from './search';

// A blank search is trimmed to the empty text, which every name contains.
test.each([
  ['Leo Park', 'LEO ', true],
  ['Leo Park', 'leo p', true],
  ['Leo Park', ' ', true],
  ["Sean D'Arcy", 'd’arcy', true],
  ['Sean D’Arcy', "d'arcy", true],
  ['Kim Nguyễn', 'nguyen', true],
  ['Kim Nguyen', 'Nguyễn', true],
  ['Leo Park', 'leopark', false],
  [undefined, 'leo', false],
])('the name "%s" is found by "%s": %s', (name, search, expected) => {
  expect(matchesSearch(name, search)).toBe(expected);
});
