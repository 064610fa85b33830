/*
 * Checks how descriptions are shortened: "Travis County, Texas, USA" stays whole, as "Texas" is
 * longer than two letters and no zip code follows it.
 */
import { expect, test } from 'vitest';
import { convertLocationDescription } from './location-description';

test.each([
  ['Los Angeles, CA, USA', 'Los Angeles, CA'],
  ['Los Angeles, CA 90012, USA', '90012, United States'],
  ['Toronto, ON, Canada', 'Toronto, ON, Canada'],
  ['Travis County, Texas, USA', 'Travis County, Texas, USA'],
  ['USA', ''],
  [undefined, ''],
])('%s reads "%s"', (description, text) => expect(convertLocationDescription(description)).toBe(text));
