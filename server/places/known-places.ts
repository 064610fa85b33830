import { nearest } from '@server/core/distance';
import { randomOf } from '@server/pictures/random';
import { CITIES, type City, cityAddress, cityNamed, VENUES, venueAddress } from './gazetteer';

/** A place in the form that both of the service's calls are answered from. */
export interface KnownPlace {
  placeId: string;
  kind: 'locality' | 'postal_code' | 'establishment' | 'street_address';
  /** The two lines of a suggestion: the name, and where it is. */
  name: string;
  where: string;
  address: string;
  latitude: number;
  longitude: number;
  zipcode?: string;
  city: City;
}

const cities: KnownPlace[] = CITIES.map((city) => ({
  ...city,
  kind: 'locality',
  where: cityAddress(city).split(', ').slice(1).join(', '),
  address: cityAddress(city),
  city,
}));

/** Somewhere within three miles of the city's centre, always the same for the same text. */
function about(city: City, text: string) {
  const { between } = randomOf(text);
  return { latitude: city.latitude + between(-0.04, 0.04), longitude: city.longitude + between(-0.04, 0.04) };
}

const zipcodes: KnownPlace[] = CITIES.flatMap((city) =>
  city.zipcodes.map((zipcode) => ({
    ...about(city, zipcode),
    placeId: `zip-${zipcode}`,
    kind: 'postal_code' as const,
    name: zipcode,
    where: cityAddress(city),
    address: cityAddress(city, zipcode),
    zipcode,
    city,
  })),
);

const venues: KnownPlace[] = VENUES.map((venue) => ({
  ...venue,
  kind: 'establishment',
  where: venueAddress(venue),
  address: venueAddress(venue),
}));

const ALL = [...cities, ...zipcodes, ...venues];
const ADDRESS_ID = 'address-';

/** Any street exists here: a text with a house number is an address of the default city. */
function streetAddress(text: string): KnownPlace | undefined {
  const street = text.split(',')[0]?.trim() ?? '';
  if (!/^\d+\s+\p{L}/u.test(street)) return undefined;
  const city = cityNamed('Los Angeles');
  const where = cityAddress(city);
  return {
    ...about(city, street),
    placeId: ADDRESS_ID + Buffer.from(street).toString('base64url'),
    kind: 'street_address',
    name: street,
    where,
    address: `${street}, ${where}`,
    zipcode: city.zipcodes[0],
    city,
  };
}

const wordsOf = (text: string) => text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? [];

/** Places of a kind in which each typed word begins a word; those whose name begins with the text come first. */
export function searchPlaces(input: string, kinds: KnownPlace['kind'][]): KnownPlace[] {
  const typed = wordsOf(input);
  if (!typed.length) return [];
  const found = ALL.filter(({ kind, name, where }) => {
    const words = wordsOf(`${name} ${where}`);
    return kinds.includes(kind) && typed.every((start) => words.some((word) => word.startsWith(start)));
  });
  const isExact = ({ name }: KnownPlace) => name.toLowerCase().startsWith(input.trim().toLowerCase());
  const address = kinds.includes('street_address') ? streetAddress(input) : undefined;
  return [...found.filter(isExact), ...found.filter((place) => !isExact(place)), ...(address ? [address] : [])].slice(
    0,
    5,
  );
}

export const placeById = (placeId: string): KnownPlace | undefined =>
  placeId.startsWith(ADDRESS_ID)
    ? streetAddress(Buffer.from(placeId.slice(ADDRESS_ID.length), 'base64url').toString())
    : ALL.find((place) => place.placeId === placeId);

const FAR_MILES = 60;

/** The nearest city; none out in the country or on the sea. */
export const cityAt = (latitude: number, longitude: number): KnownPlace | undefined =>
  nearest(cities, { latitude, longitude }, FAR_MILES, (city) => city)[0];
