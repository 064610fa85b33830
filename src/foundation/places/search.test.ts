import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { isTimeout, statusOf } from '@/foundation/http/failure';
import {
  placeOf,
  searchByCity,
  searchByGeocodeForLocation,
  searchByPlace,
  searchByPlaceId,
  searchByZipcode,
  searchByZipcodeOnlyUS,
} from './search';

const server = await vi.hoisted(async () =>
  (await import('@/foundation/http/testing/recorder')).startRecorder({ EXPO_PUBLIC_GOOGLE_MAP_API_KEY_AOS: 'k&y' }),
);

const AUTOCOMPLETE = 'GET /place-service/maps/api/place/autocomplete/json?';
const GEOCODE = 'GET /place-service/maps/api/geocode/json?';
const END = '&key=k%26y&language=en';

const prediction = (place_id: string, ...types: string[]) => ({
  place_id,
  types,
  description: `${place_id}, USA`,
  structured_formatting: { main_text: place_id },
});
const predictions = [
  prediction('90012', 'postal_code'),
  prediction('Austin', 'locality'),
  prediction('Texas', 'region'),
];

beforeEach(() => {
  server.calls.length = 0;
  server.answer = () => ({ body: { status: 'OK', predictions } });
});
afterAll(server.stop);

test.each([
  [searchByZipcode, 'types=%28regions%29', '90012'],
  [searchByZipcodeOnlyUS, 'types=%28regions%29&components=country%3Aus', '90012'],
  [searchByCity, 'types=%28cities%29', 'Austin'],
])('%o keeps the places of its kind', async (search, query, found) => {
  expect(await search('a&key=b #?')).toEqual([{ place_id: found, description: `${found}, USA` }]);
  expect(server.lines()).toEqual([`${AUTOCOMPLETE}input=a%26key%3Db%20%23%3F&${query}${END}`]);
});

test('addresses are asked for only where no establishment fits', async () => {
  const found = predictions.map(({ place_id }) => ({ place_id, main_text: place_id }));
  expect(await searchByPlace('gym')).toEqual(found);
  expect(server.lines()).toEqual([`${AUTOCOMPLETE}input=gym&key=k%26y&types=establishment&language=en`]);

  server.answer = ({ url }) => ({ body: { predictions: url.includes('types=address') ? predictions : [] } });
  expect(await searchByPlace('1 Main St')).toEqual(found);
  expect(
    server
      .lines()
      .slice(1)
      .map((line) => /types=(\w+)/.exec(line)?.[1]),
  ).toEqual(['establishment', 'address']);
});

const place = (...types: string[]) => ({
  place_id: 'p',
  formatted_address: 'Brooklyn, NY, USA',
  geometry: { location: { lat: 40.6, lng: -73.9 } },
  address_components: types.map((type) => ({ long_name: `the ${type}`, types: ['political', type] })),
});

test('the localities at a position', async () => {
  server.answer = () => ({ body: { results: [place()] } });
  expect(await searchByGeocodeForLocation(40.6, -73.9)).toEqual([{ place_id: 'p', description: 'Brooklyn, NY, USA' }]);
  expect(server.lines()).toEqual([`${GEOCODE}latlng=40.6%2C-73.9&result_type=locality${END}`]);
});

test.each([
  [['locality', 'sublocality_level_1'], 'the locality'],
  [['sublocality_level_1'], 'the sublocality_level_1'],
  [[], null],
])('the city of a place with %o is %s', async (types, city) => {
  server.answer = () => ({ body: { results: [place('country', 'administrative_area_level_1', ...types), place()] } });
  expect(placeOf('p', await searchByPlaceId('p'))).toEqual({
    placeId: 'p',
    country: 'the country',
    address: 'Brooklyn, NY, USA',
    latitude: 40.6,
    longitude: -73.9,
    zipcode: null,
    state: 'the administrative_area_level_1',
    county: null,
    city,
  });
  expect(server.lines()).toEqual([`${GEOCODE}place_id=p${END}`]);
});

test.each([
  ['no place', { results: [] }],
  ['a place without a country', { results: [place('locality')] }],
])('%s is no geocode', async (_name, body) => {
  server.answer = () => ({ body });
  await expect(searchByPlaceId('p')).rejects.toThrow('Error to get a geocode from google map api');
});

test.each([
  ['OVER_QUERY_LIMIT', { status: 'OVER_QUERY_LIMIT', predictions: [] }],
  ['no list', { status: 'OK' }],
])('%s is a failure, not an empty answer', async (text, body) => {
  server.answer = () => ({ body });
  await expect(searchByCity('a')).rejects.toThrow(text);
});

test('a failed request fails the search and does not tell the key', async () => {
  server.answer = () => ({ status: 500 });
  const failure = await searchByCity('a').catch((error) => error);
  expect(statusOf(failure)).toBe(500);
  expect(isTimeout(failure)).toBe(false);
  expect(JSON.stringify(failure)).not.toContain('k&y');
});
