import { describe, expect, it } from 'vitest';
import {
  EAgeGroup,
  EDistance,
  EEvent,
  EEventAgeGroup,
  EEventType,
  EGenderComposition,
  EGroupType,
  EYouthGroup,
} from '@/foundation/enums';
import { displayAge, displayDistance, displayEventType, displayGender } from './filter-summary';
import {
  getAgeHelper,
  getCourseType,
  getGenderCompositionHelper,
  getGenderV510,
  getGroupTypeHelper,
  getPostAgeHelper,
  getSkillLevelHelper,
} from './option-labels';
import { getEventType, getGroupType } from './type-names';
import { getAgeGroupHelper, getEventAgeHelper, getYouthYear } from './youth-years';

describe("a value's option", () => {
  it.each([
    [getGroupTypeHelper(EGroupType.Pickup), 'Pickup Group ', 'PickupGroup'],
    [getGroupTypeHelper('Pickup'), '-', -1],
    [getGenderCompositionHelper(EGenderComposition.Co), 'Co-ed', 'Coed'],
    [getPostAgeHelper(0), 'Adult', 0],
    [getPostAgeHelper('0'), '-', ''],
    [getAgeHelper(null), '-', ''],
    [getGenderV510(undefined), '-', 'None'],
    [getCourseType('None'), '-', null],
    [getSkillLevelHelper(0), '-', -1],
  ])('%o is labelled "%s" and stands for %s', (option, label, value) => expect(option).toEqual({ label, value }));
});

it('names types on cards', () => {
  expect(getGroupType(EGroupType.LeagueTournament)).toBe('League or Tournament');
  expect(getGroupType(EGroupType.Training)).toBe('Pickup');
  expect(getGroupType(null)).toBe('Pickup');
  expect(getEventType(EEventType.Game)).toBe('Game');
  expect(getEventType(undefined)).toBeUndefined();
});

it('sums up filters', () => {
  expect(displayEventType(EEvent.Camp)).toBe(' ∙ Camps');
  expect(displayEventType(EEvent.Training)).toBe(' ∙ All');
  expect(displayGender(null)).toBe(' ∙ All');
  expect(displayDistance(EDistance.Fifteen)).toBe(' ∙ 15 miles');
  expect(displayAge(undefined)).toBe('');
});

describe('youth bands', () => {
  it('show the birth year of their players', () => {
    const bands = [EYouthGroup.U12, EYouthGroup.U5, EYouthGroup.Toddler];
    expect(getAgeGroupHelper(EAgeGroup.Youth, bands, 2026)).toBe('2015 (U12), 2022 (U5), Toddler');
    expect(getYouthYear(bands, 2026)).toEqual(['2015', '2022', 'Toddler']);
    expect(getAgeGroupHelper(EAgeGroup.Youth, [], 2026)).toBe('');
    expect(getAgeGroupHelper(EAgeGroup.Adult, bands, 2026)).toBe('Adult');
    expect(getAgeGroupHelper(EAgeGroup.Mixed, bands, 2026)).toBe('-');
    expect(getYouthYear(null, 2026)).toEqual([]);
  });

  it.each([
    [EEventAgeGroup.Youth, [EYouthGroup.U10, EYouthGroup.Toddler], '2016 (U10), Toddler'],
    [EEventAgeGroup.Youth, [EYouthGroup.None], 'Youth'],
    [EEventAgeGroup.AllAges, [EYouthGroup.U10], 'All Ages'],
    [undefined, [], '-'],
  ])('of an event for %s, %j, read "%s"', (age, bands, text) => {
    expect(getEventAgeHelper(age, bands, 2025)).toBe(text);
  });
});
