/*
 * Checks that a date of birth keeps its day when it is written in one time zone and read in
 * another.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { birthdayOf, dateOfBirthOn } from './date-of-birth';

afterEach(() => void vi.unstubAllEnvs());

test('a birthday is the same day wherever it was set and is read', () => {
  const zones = ['America/Los_Angeles', 'Asia/Tokyo', 'Pacific/Auckland'];
  for (const home of zones) {
    vi.stubEnv('TZ', home);
    // Months count from zero, so 11 is December. The hour picked must not matter.
    const sent = [dateOfBirthOn(new Date(1990, 11, 3)), dateOfBirthOn(new Date(1990, 11, 3, 23, 41))];
    expect(sent).toEqual(['1990-12-03', '1990-12-03']);
    for (const abroad of zones) {
      vi.stubEnv('TZ', abroad);
      // Read as an instant, the last one would be 4 December in Tokyo; only its first ten
      // characters count.
      const answered = [sent[0], '1990-12-03T00:00:00', '1990-12-03T20:00:00.000Z'];
      expect(answered.map((stored) => birthdayOf(stored)?.format('MMMM D, YYYY'))).toEqual(
        answered.map(() => 'December 3, 1990'),
      );
    }
  }
});

// The year 1 stands for a date that was never set.
test.each([null, undefined, '', '0001-01-01T00:00:00', '0001-01-01T00:00:00Z'])('%j is no birthday', (stored) => {
  expect(birthdayOf(stored)).toBeUndefined();
});
