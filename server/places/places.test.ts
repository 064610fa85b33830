/*
 * Runs the app's search functions and checks their answers against the entries of the gazetteer.
 * The expected names, order and ids depend on that data, so editing the cities or grounds can
 * break these tests.
 */
import { beforeAll, expect, test } from 'vitest';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import {
  searchByCity,
  searchByGeocodeForLocation,
  searchByPlace,
  searchByPlaceId,
  searchByZipcodeOnlyUS,
} from '@/foundation/places/search';

// The app's own search, against the place service that it meets in daily use.
beforeAll(() => searchByCity('warm up'));

test('the default place is found by its position and resolves to itself', async () => {
  const { latitude, longitude, placeId, address, city, county, state, country } = DEFAULT_PLACE_DATA;
  // A shift of 0.01 degrees is less than a mile, so Los Angeles stays the nearest city.
  expect(await searchByGeocodeForLocation(latitude + 0.01, longitude)).toEqual([
    { place_id: placeId, description: address },
  ]);
  expect(await searchByPlaceId(placeId)).toMatchObject({
    formatted_address: address,
    locality: city,
    administrative_area_level_1: state,
    administrative_area_level_2: county,
    country,
    postal_code: null,
  });
});

test('typed text finds cities, postal codes, grounds and, where there is none, any street', async () => {
  const texts = async (search: Promise<{ description?: string; main_text?: string }[]>) =>
    (await search).map(({ description, main_text }) => description ?? main_text);
  // South Pasadena matches through its second word; Pasadena leads because its name begins with
  // the typed text.
  expect(await texts(searchByCity('pasa'))).toEqual(['Pasadena, CA, USA', 'South Pasadena, CA, USA']);
  // Several codes begin with 902. In `searchPlaces` this one comes fourth of five, after 90291,
  // 90230 and 90232.
  expect(await texts(searchByZipcodeOnlyUS('902'))).toContain('Beverly Hills, CA 90210, USA');
  expect(await texts(searchByPlace('griffith'))).toEqual(['Griffith Park Soccer Fields']);
  expect(await texts(searchByPlace('nowhere at all'))).toEqual([]);

  // `&` and `#` have a meaning in URLs, so this also shows that the text arrives whole.
  const [street] = await searchByPlace('12 Olive & Main #3');
  expect(street?.main_text).toBe('12 Olive & Main #3');
  expect(await searchByPlaceId(street?.place_id ?? '')).toMatchObject({ locality: 'Los Angeles' });
});

// No city lies within the 60 miles that `cityAt` allows.
test('nothing is near on the open sea', async () => {
  expect(await searchByGeocodeForLocation(20, -140)).toEqual([]);
});
