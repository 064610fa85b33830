/*
 * Pins which addresses the check accepts, with top-level domains one letter too short and one too
 * long among the refused.
 */
import { expect, test } from 'vitest';
import { isPlainAddress } from './plain-address';

test.each([
  ['ana@quorvel.test', true],
  ['a.n-a_1@mail.quorvel.co.uk', true],
  ['ana+club@quorvel.test', false],
  ['ana@quorvel.t', false],
  ['ana@quorvel.tests', false],
  ['ana@quorvel', false],
  [' ana@quorvel.test', false],
])('%s can get a code: %s', (email, can) => expect(isPlainAddress(email)).toBe(can));
