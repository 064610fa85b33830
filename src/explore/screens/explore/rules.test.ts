/*
 * Checks the functions behind the queries and the chips directly, without rendering a screen. Many
 * expected values are written as plain strings and numbers, so a changed enum value or default
 * shows up here too.
 */
import { expect, test } from 'vitest';
import type { SportInfo } from '@/events/records';
import { EAgeGroup, EDistance, EEventAgeGroup } from '@/foundation/enums';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { DEFAULT_FILTER, type ExploreFilter } from '@/ui/pickers/explore-filter';
import type { ExploreTab } from '../../tabs';
import { ageText, sportText } from './chip-texts';
import { eventQueryOf, groupQueryOf } from './queries';

/**
 * The cast permits records with just the two fields that the tested functions read. The ids are
 * not in ascending order, so the expected [7, 2] also shows that the order is kept.
 */
const sports = [
  { id: 7, name: 'Tennis' },
  { id: 2, name: 'Soccer' },
] as SportInfo[];

test('without a place or a filter the lists ask for all ages, and send no coordinates', () => {
  // A strict comparison tells a missing key from one that is undefined, so it proves that
  // coordinates and userId are left out altogether.
  expect(eventQueryOf({ sports: [] })).toStrictEqual({
    eventTypes: ['Event', 'Pickup', 'Camp', 'Clinic', 'Tryout'],
    distance: 15,
    ageGroups: ['AllAges', 'Adult', 'Youth'],
    sports: [],
    limit: 20,
    isUpcomming: true,
    includePrivate: false,
  });
  expect(groupQueryOf({ sports: [] })).toStrictEqual({ distance: 15, limit: 20, isHidden: false, sports: [] });
});

test('the lists share place, distance and sports, and each takes its own age', () => {
  // The two ages differ, so a query that took the other one's field would fail.
  const ages = { ageGroup: EAgeGroup.Adult, eventAgeGroup: EEventAgeGroup.Youth };
  const filters = { ...DEFAULT_FILTER, ...ages, distance: EDistance.Five };
  // Longitude 0 is a real coordinate and must survive the removal of empty values.
  const criteria = { location: { ...DEFAULT_PLACE_DATA, latitude: 1, longitude: 0 }, filters, sports };
  const shared = { latitude: 1, longitude: 0, distance: 5, sports: [7, 2], userId: 3 };
  expect(eventQueryOf(criteria, 3)).toMatchObject({ ...shared, ageGroups: ['Youth'] });
  expect(groupQueryOf(criteria, 3)).toMatchObject({ ...shared, ageGroup: 'Adult' });
});

test.each<[ExploreTab, Partial<ExploreFilter> | undefined, string]>([
  ['events', { eventAgeGroup: EEventAgeGroup.AllAges }, 'Age ・ All Ages'],
  ['events', { ageGroup: EAgeGroup.Youth }, 'All Ages'],
  ['groups', { ageGroup: EAgeGroup.Youth }, 'Age ・ Youth'],
  ['groups', { eventAgeGroup: EEventAgeGroup.Adult }, 'All Ages'],
  ['coaches', {}, 'Age ・ All ages'],
  ['coaches', undefined, 'All Ages'],
])('the age chip of %s with %j reads "%s"', (tab, applied, text) => {
  // An undefined filter passes through the && unchanged and stands for the time before one is
  // applied, whereas {} becomes the complete default filter. That is why the two coaches rows
  // expect different texts.
  expect(ageText(tab, applied && { ...DEFAULT_FILTER, ...applied })).toBe(text);
});

test.each([
  [0, 'All Sports'],
  [1, 'Sport ・ Tennis'],
  [2, 'Sports ・ Multiple'],
])('with %i sports their chip reads "%s"', (count, text) => {
  // Cuts the list to the wanted length: 0 leaves it empty, 1 leaves Tennis, 2 keeps both.
  expect(sportText(sports.slice(0, count))).toBe(text);
});
