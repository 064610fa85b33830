import { send } from '@/foundation/http/send';
import { askAgain } from '@/foundation/http/send-again';
import { GOOGLE_MAP_API_KEY, PLACE_SERVICE_URL } from '@/foundation/settings';
import type { PlaceInfo } from './place';

/** One place that a search found. */
export interface PlacePredictionInfo {
  place_id: string;
  /** Given by the searches for postal codes, cities and positions. */
  description?: string;
  /** Given by the search for places: the name, and where it is. */
  main_text?: string;
  secondary_text?: string;
}

/** Where a place lies. */
export interface GeocodeInfo {
  postal_code: string | null;
  country: string;
  administrative_area_level_1: string | null;
  administrative_area_level_2: string | null;
  locality: string | null;
  sublocality: string | null;
  formatted_address: string;
  lat: number;
  lng: number;
}

const ERROR_GET_GEOCODE_FROM_GOOGLE_MAP_API = 'Error to get a geocode from google map api';

interface Prediction {
  place_id: string;
  description: string;
  types: string[];
  structured_formatting: { main_text: string; secondary_text?: string };
}

interface Geocode {
  place_id: string;
  formatted_address: string;
  geometry: { location: { lat: number; lng: number } };
  address_components: { types: string[]; long_name: string }[];
}

interface PlaceReply {
  status?: string;
  predictions?: Prediction[];
  results?: Geocode[];
}

const TIMEOUT_MS = 20_000;
const key = GOOGLE_MAP_API_KEY;
const language = 'en';

/** Requests the place service. Errors include neither the typed text nor the API key. */
async function ask(path: string, params: object, headers?: Record<string, string>): Promise<PlaceReply> {
  const url = `${PLACE_SERVICE_URL}/maps/api/${path}/json`;
  const { data } = await askAgain(() =>
    send<PlaceReply>({ method: 'get', url, params, headers, timeout: TIMEOUT_MS, secret: true }),
  );
  // A refused key or a used-up quota comes as an empty list, which must not read as "no such place".
  if (data.status && data.status !== 'OK' && data.status !== 'ZERO_RESULTS') {
    throw new Error(`The place service answered ${data.status}.`);
  }
  return data;
}

async function autocomplete(params: object, headers?: Record<string, string>): Promise<Prediction[]> {
  return listed((await ask('place/autocomplete', params, headers)).predictions);
}

const geocode = async (params: object): Promise<Geocode[]> => listed((await ask('geocode', params)).results);

function listed<Item>(list: Item[] | undefined): Item[] {
  if (!list) throw new Error('The place service sent no list.');
  return list;
}

const ofType = (predictions: Prediction[], type: string): PlacePredictionInfo[] =>
  predictions
    .filter(({ types }) => types.includes(type))
    .map(({ place_id, description }) => ({ place_id, description }));

/** @unused */
export const searchByZipcode = async (input: string) =>
  ofType(await autocomplete({ input, types: '(regions)', key, language }), 'postal_code');

export const searchByZipcodeOnlyUS = async (input: string) =>
  ofType(await autocomplete({ input, types: '(regions)', components: 'country:us', key, language }), 'postal_code');

export const searchByCity = async (input: string) =>
  ofType(
    await autocomplete({ input, types: '(cities)', key, language }, { 'Access-Control-Allow-Origin': '*' }),
    'locality',
  );

/** Establishments; where none fits, addresses. */
export async function searchByPlace(input: string): Promise<PlacePredictionInfo[]> {
  const search = (types: string) => autocomplete({ input, key, types, language });
  const establishments = await search('establishment');
  const found = establishments.length ? establishments : await search('address');
  return found.map(({ place_id, structured_formatting: { main_text, secondary_text } }) => ({
    place_id,
    main_text,
    secondary_text,
  }));
}

/** The cities and towns at a position. */
export async function searchByGeocodeForLocation(latitude: number, longitude: number): Promise<PlacePredictionInfo[]> {
  const found = await geocode({ latlng: `${latitude},${longitude}`, result_type: 'locality', key, language });
  return found.map(({ place_id, formatted_address }) => ({ place_id, description: formatted_address }));
}

export async function searchByPlaceId(place_id: string): Promise<GeocodeInfo> {
  const [place] = await geocode({ place_id, key, language });
  const named = (type: string) =>
    place?.address_components.find(({ types }) => types.includes(type))?.long_name ?? null;
  const country = named('country');
  if (!place || !country) throw new Error(ERROR_GET_GEOCODE_FROM_GOOGLE_MAP_API);
  return {
    postal_code: named('postal_code'),
    country,
    administrative_area_level_1: named('administrative_area_level_1'),
    administrative_area_level_2: named('administrative_area_level_2'),
    locality: named('locality'),
    sublocality: named('sublocality_level_1'),
    formatted_address: place.formatted_address,
    ...place.geometry.location,
  };
}

/** The record under which the app keeps and sends the place with this id. */
export const placeOf = (placeId: string, found: GeocodeInfo): PlaceInfo => ({
  country: found.country,
  address: found.formatted_address,
  latitude: found.lat,
  longitude: found.lng,
  zipcode: found.postal_code,
  state: found.administrative_area_level_1,
  county: found.administrative_area_level_2,
  city: found.locality ?? found.sublocality,
  placeId,
});
