/*
 * Pins the exact encoding: a blank becomes %20, "&" %26, "?" %3F and "%" %25.
 */
import { expect, test } from 'vitest';
import { mailLink } from './mail-link';

test('a mail keeps the blanks and marks of its texts', () => {
  expect(mailLink({ subject: 'You & me', body: 'What went well? All 100%' })).toBe(
    'mailto:?subject=You%20%26%20me&body=What%20went%20well%3F%20All%20100%25',
  );
});
