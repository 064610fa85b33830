/*
 * Checks `isInView` with rows on a screen of 800.
 */
import { expect, test } from 'vitest';
import { isInView } from './viewed';

// The last row shows 400 of its 1000, exactly half the screen: the limit itself counts.
test.each([
  ['all of it shows', 500, 300, true],
  ['its end is below the screen', 600, 300, false],
  ['it is above the screen', -300, 200, false],
  ['its page is hidden', 0, 0, false],
  ['it is longer than the screen and fills half of it', -600, 1000, true],
])('a post on a screen of 800 when %s: %s from the top, %s high', (_, top, height, expected) => {
  expect(isInView(top, height, 800)).toBe(expected);
});
