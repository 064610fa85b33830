/*
 * Checks the proposed names for one and several sports, for types with and without the added word
 * "Group", and for a missing city.
 */
import { expect, test } from 'vitest';
import { EGroupType } from '@/foundation/enums';
import { generateGroupName } from './group-name';

// Each row holds the city, the sport names, the group type and the expected name.
test.each([
  ['Los Angeles', ['Soccer'], EGroupType.Team, 'Los Angeles Soccer Team'],
  ['Los Angeles', ['Soccer', 'Tennis'], EGroupType.Club, 'Los Angeles Sports Club'],
  ['Burbank', ['Soccer'], EGroupType.Fitness, 'Burbank Soccer Fitness Group'],
  ['Burbank', ['Soccer'], EGroupType.Other, 'Burbank Soccer Group'],
  [null, ['Tennis'], EGroupType.SportsGroup, 'Tennis Group'],
])('%s, %j and %s make "%s"', (city, sports, type, name) => {
  expect(
    generateGroupName(
      city,
      sports.map((name) => ({ name })),
      type,
    ),
  ).toBe(name);
});
