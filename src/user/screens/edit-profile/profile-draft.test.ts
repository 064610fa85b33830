import { expect, test } from 'vitest';
import { EGender, EUserLocation } from '@/foundation/enums';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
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

test.each<[Partial<ProfileDraft>, boolean]>([
  [{ firstName: 'Zoë', lastName: "O'Brien 3rd" }, true],
  [{ birthPlace: undefined, gender: null }, true],
  [{ firstName: '-' }, false],
  [{ lastName: 'Anna/Lee' }, false],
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
