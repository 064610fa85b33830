/*
 * Answers the two calls of a maps service, suggestions for typed text and details of a place, from
 * the known places. A suggestion's `place_id` can be sent to the second call, which also accepts a
 * position. Both end in `reply`, which reports success or refusal in the body.
 */
import { anyone } from '@server/core/guards';
import { type Route, route } from '@server/core/route';
import * as z from 'zod';
import { cityAt, type KnownPlace, placeById, searchPlaces } from './known-places';

const PATH = '/place-service/maps/api';

/** Which places each of the service's search types finds. */
const KINDS = new Map<string, KnownPlace['kind'][]>([
  ['(regions)', ['postal_code', 'locality']],
  ['(cities)', ['locality']],
  ['establishment', ['establishment']],
  ['address', ['street_address']],
]);

/**
 * A ground's address begins with its street, so its name is put in front. The other kinds already
 * carry theirs in the address.
 */
const prediction = ({ placeId, kind, name, where, address }: KnownPlace) => ({
  place_id: placeId,
  description: kind === 'establishment' ? `${name}, ${address}` : address,
  types: [kind],
  structured_formatting: { main_text: name, secondary_text: where },
});

/**
 * Components without a long name are dropped, so a city has no `postal_code` entry.
 */
const result = ({ placeId, kind, address, latitude, longitude, zipcode, city }: KnownPlace) => ({
  place_id: placeId,
  formatted_address: address,
  types: [kind],
  geometry: { location: { lat: latitude, lng: longitude } },
  address_components: [
    component('postal_code', zipcode),
    component('locality', city.name),
    component('administrative_area_level_2', city.county),
    component('administrative_area_level_1', ...city.state),
    component('country', ...city.country),
  ].filter(({ long_name }) => long_name),
});

/**
 * The short form repeats the long one unless it is given, as it is for state and country.
 */
const component = (type: string, long_name = '', short_name = long_name) => ({ long_name, short_name, types: [type] });

/** The service refuses a request with status 200 and says so in its own `status`. */
const reply = <Name extends string, Item>(name: Name, items: Item[], key = '') => ({
  [name]: key ? items : [],
  status: !key ? 'REQUEST_DENIED' : items.length ? 'OK' : 'ZERO_RESULTS',
});

/**
 * Optional, so that a call without a key reaches `reply` and gets its REQUEST_DENIED instead of
 * failing the schema.
 */
const key = z.string().optional();

export const placeRoutes: Route[] = [
  route(
    'GET',
    `${PATH}/place/autocomplete/json`,
    {
      who: anyone,
      query: z.object({ input: z.string().default(''), types: z.string(), components: z.string().optional(), key }),
    },
    ({ query }) => {
      // An unknown type searches no kinds and so finds nothing.
      const found = searchPlaces(query.input, KINDS.get(query.types) ?? []);
      // Filters the five or fewer places already found; other values of `components` have no
      // effect.
      const allowed = query.components === 'country:us' ? found.filter(({ city }) => city.country[1] === 'USA') : found;
      return reply('predictions', allowed.map(prediction), query.key);
    },
  ),
  route(
    'GET',
    `${PATH}/geocode/json`,
    { who: anyone, query: z.object({ place_id: z.string().optional(), latlng: z.string().optional(), key }) },
    ({ query }) => {
      // Latitude comes first: "20,-140" gives 20 and -140.
      const [latitude = Number.NaN, longitude = Number.NaN] = (query.latlng ?? '').split(',').map(Number);
      // A place id wins over a position when both are sent.
      const place = query.place_id ? placeById(query.place_id) : cityAt(latitude, longitude);
      return reply('results', place ? [result(place)] : [], query.key);
    },
  ),
];
