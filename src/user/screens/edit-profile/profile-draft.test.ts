import { afterEach, expect, test, vi } from 'vitest';
import { EGender, EUserLocation } from '@/foundation/enums';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { dateOfBirthOn, formatDateOfBirth } from '../../date-of-birth';
import { canBeSaved, draftOf, type ProfileDraft, updateOf } from './profile-draft';

const home = { ...DEFAULT_PLACE_DATA, locationType: EUserLocation.LivesIn };
const birthPlace = { ...DEFAULT_PLACE_DATA, address: 'Austin, TX', locationType: EUserLocation.BirthPlace };
const draft = draftOf({
  id: 2,
  firstName: 'Leo',
  lastName: 'Park',
  fullname: 'Leo Park',
  email: '',
  photo: null,
  gender: EGender.Male,
  dateOfBirth: '0001-01-01T00:00:00',
  locations: [birthPlace, home],
});

afterEach(() => vi.unstubAllEnvs());

test.each<[Partial<ProfileDraft>, boolean]>([
  [{ firstName: 'Zoë', lastName: "O'Brien" }, true],
  [{ birthPlace: undefined, gender: null }, true],
  [{ firstName: '-' }, false],
  [{ lastName: 'Anna2' }, false],
  [{ firstName: '' }, false],
  [{ lastName: '  ' }, false],
  [{ livesIn: undefined }, false],
])('%o can be saved: %s', (change, expected) => {
  expect(canBeSaved({ ...draft, ...change })).toBe(expected);
});

test('a save has tidy names, the home first, and no date that was never given', () => {
  expect(updateOf({ ...draft, firstName: ' mary   ann ', lastName: 'élise mcDonald' })).toEqual({
    firstName: 'Mary Ann',
    lastName: 'Élise McDonald',
    gender: EGender.Male,
    photo: null,
    locations: [home, birthPlace],
    dateOfBirth: null,
  });
});

test.each([
  ['America/Bogota', '1990-03-05T17:00:00.000Z'],
  ['Pacific/Auckland', '1990-03-04T23:00:00.000Z'],
])('in %s a birthday is stored as %s, and shown as the chosen day', (zone, stored) => {
  vi.stubEnv('TZ', zone);
  expect(dateOfBirthOn(new Date(1990, 2, 5, 23, 41))).toBe(stored);
  // The back end gives it back without the zone.
  expect(formatDateOfBirth(stored.slice(0, 19), 'YYYY-MM-DD')).toBe('1990-03-05');
});
