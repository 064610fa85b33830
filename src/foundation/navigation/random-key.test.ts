/*
 * Checks a random key's length for several arguments, with a first draw of zero that has to be
 * skipped.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { generateRandomKey } from './random-key';

afterEach(() => void vi.restoreAllMocks());

test.each([
  [10, 10],
  [3, 3],
  [2, 1],
  [0, 1],
  [undefined, 1],
])('a random key for the length %s has %i characters', (length, expected) => {
  // Zero prints as "0" in base 36, which would leave nothing after `slice(2)`.
  vi.spyOn(Math, 'random').mockReturnValueOnce(0).mockReturnValue(0.7182818284590452);
  expect(generateRandomKey(length)).toMatch(new RegExp(`^[0-9a-z]{${expected}}$`));
});
