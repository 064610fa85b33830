/*
 * Holds a fixed set of cities and grounds, and turns them into addresses and `PlaceInfo` records.
 * The tables are built once, when the module loads: cities first, then grounds, which look their
 * city up by name. Names are therefore the keys that tie the data together, while place ids are
 * derived from them. The same address functions serve the records here and the search in
 * `known-places.ts`, so a change to their format shows in both.
 */
import { slugOf } from '@server/world/slug';
import type { PlaceInfo } from '@/foundation/places/place';
import { STANDARD_PLACE_ID } from '@/foundation/places/place';

/** What the place service knows: cities with their postal codes, and grounds to play on. */

export interface City {
  placeId: string;
  name: string;
  /**
   * Empty where a city has none, as for New York; the geocode answer then leaves the county out.
   */
  county: string;
  /** Full name and short form. */
  state: [string, string];
  /**
   * Full name and short form, like `state`. Addresses use the short form, and the search limited
   * to the United States compares it with 'USA'.
   */
  country: [string, string];
  latitude: number;
  longitude: number;
  /**
   * May be empty. Each code also becomes a searchable place with the id `zip-` and the code, so a
   * code should stand under one city only. The first code of Los Angeles is given to made-up
   * street addresses.
   */
  zipcodes: string[];
}

/**
 * A ground with its own position and postal code. `city` is the very object from `CITIES`, not a
 * copy, so a change to one would show in the other.
 */
export interface Venue {
  placeId: string;
  name: string;
  street: string;
  city: City;
  zipcode: string;
  latitude: number;
  longitude: number;
}

/**
 * Shared by all cities that use the default country, so it must not be changed in place.
 */
const USA: [string, string] = ['United States', 'USA'];
const CALIFORNIA: [string, string] = ['California', 'CA'];

/**
 * Puts the county last, so that most entries can leave it out. It may refer to `cityIn` before
 * that constant is set, because it is first called further down, while `CITIES` is built.
 */
const inCalifornia = (
  name: string,
  latitude: number,
  longitude: number,
  zipcodes: string,
  county = 'Los Angeles County',
) => cityIn(name, latitude, longitude, CALIFORNIA, county, zipcodes);

/**
 * Los Angeles takes the app's standard place id, so that the app's default place resolves to this
 * entry. Other ids come from the name alone: two cities of the same name would share an id, and
 * lookups would find only the first. Splitting an empty text gives one empty piece, which
 * `filter(Boolean)` drops, so a city without codes gets an empty list.
 */
const cityIn = (
  name: string,
  latitude: number,
  longitude: number,
  state: [string, string],
  county: string,
  zipcodes = '',
  country = USA,
): City => ({
  placeId: name === 'Los Angeles' ? STANDARD_PLACE_ID : `city-${slugOf(name)}`,
  name,
  county,
  state,
  country,
  latitude,
  longitude,
  zipcodes: zipcodes.split(' ').filter(Boolean),
});

/**
 * Has to stand above `VENUES`, whose entries are looked up here while the module loads. The order
 * counts too: a search returns at most five places and keeps this order among matches of equal
 * rank, so an early entry can crowd out a later one.
 */
export const CITIES: City[] = [
  inCalifornia(
    'Los Angeles',
    34.0522342,
    -118.2436849,
    '90012 90013 90015 90019 90025 90026 90027 90037 90039 90042 90065 90291',
  ),
  inCalifornia('Santa Monica', 34.0194704, -118.4912273, '90401 90403 90405'),
  inCalifornia('Pasadena', 34.1477849, -118.1445155, '91101 91103 91106'),
  inCalifornia('South Pasadena', 34.1161165, -118.1503491, '91030'),
  inCalifornia('Burbank', 34.1808392, -118.3089661, '91502 91504 91505'),
  inCalifornia('Glendale', 34.1425078, -118.255075, '91204 91206 91208'),
  inCalifornia('Culver City', 34.0211224, -118.3964665, '90230 90232'),
  inCalifornia('West Hollywood', 34.0900091, -118.3617443, '90046 90069'),
  inCalifornia('Beverly Hills', 34.0736204, -118.4003563, '90210 90212'),
  inCalifornia('Inglewood', 33.9616801, -118.3531311, '90301 90302'),
  inCalifornia('Alhambra', 34.095287, -118.1270146, '91801 91803'),
  inCalifornia('Monterey Park', 34.0625106, -118.1228476, '91754'),
  inCalifornia('El Segundo', 33.9191799, -118.4164652, '90245'),
  inCalifornia('Manhattan Beach', 33.8847361, -118.4109089, '90266'),
  inCalifornia('Redondo Beach', 33.8491816, -118.3884078, '90277'),
  inCalifornia('Torrance', 33.8358492, -118.3406288, '90501 90503'),
  inCalifornia('Compton', 33.8958492, -118.2200712, '90220'),
  inCalifornia('Downey', 33.9401088, -118.1331593, '90241'),
  inCalifornia('Whittier', 33.9791793, -118.032844, '90601'),
  inCalifornia('Long Beach', 33.7700504, -118.1937395, '90802 90803 90808'),
  inCalifornia('Pomona', 34.055103, -117.7499909, '91766'),
  inCalifornia('Santa Clarita', 34.3916641, -118.542586, '91350'),
  inCalifornia('Anaheim', 33.8365932, -117.9143012, '92805', 'Orange County'),
  inCalifornia('Irvine', 33.6845673, -117.8265049, '92614', 'Orange County'),
  inCalifornia('San Diego', 32.715738, -117.1610838, '92101 92103', 'San Diego County'),
  inCalifornia('San Francisco', 37.7749295, -122.4194155, '94103 94110', 'San Francisco County'),
  inCalifornia('San Jose', 37.3382082, -121.8863286, '95112', 'Santa Clara County'),
  inCalifornia('Sacramento', 38.5815719, -121.4943996, '95814', 'Sacramento County'),
  cityIn('Las Vegas', 36.171563, -115.1391009, ['Nevada', 'NV'], 'Clark County', '89101'),
  cityIn('Phoenix', 33.4483771, -112.0740373, ['Arizona', 'AZ'], 'Maricopa County', '85004'),
  cityIn('Denver', 39.7392358, -104.990251, ['Colorado', 'CO'], 'Denver County', '80202'),
  cityIn('Austin', 30.267153, -97.7430608, ['Texas', 'TX'], 'Travis County', '78701'),
  cityIn('Seattle', 47.6062095, -122.3320708, ['Washington', 'WA'], 'King County', '98101'),
  cityIn('Chicago', 41.8781136, -87.6297982, ['Illinois', 'IL'], 'Cook County', '60601'),
  cityIn('Miami', 25.7616798, -80.1917902, ['Florida', 'FL'], 'Miami-Dade County', '33130'),
  cityIn('Washington', 38.9071923, -77.0368707, ['District of Columbia', 'DC'], '', '20001'),
  cityIn('New York', 40.7127753, -74.0059728, ['New York', 'NY'], '', '10001 10011'),
  cityIn('Boston', 42.3600825, -71.0588801, ['Massachusetts', 'MA'], 'Suffolk County', '02108'),
  cityIn('Toronto', 43.653226, -79.3831843, ['Ontario', 'ON'], '', '', ['Canada', 'Canada']),
  cityIn('London', 51.5072178, -0.1275862, ['England', ''], 'Greater London', '', ['United Kingdom', 'UK']),
  cityIn('Berlin', 52.5200066, 13.404954, ['Berlin', ''], '', '', ['Germany', 'Germany']),
];

/**
 * Finds a city by its exact name, including case. It throws instead of giving undefined, so
 * callers need no check of their own.
 */
export const cityNamed = (name: string): City => {
  const city = CITIES.find((known) => known.name === name);
  if (!city) throw new Error(`The gazetteer has no city ${name}.`);
  return city;
};

/**
 * Resolves the city at once, so a misspelt city in the table below stops the module from loading
 * instead of failing at a later request.
 */
const venue = (
  name: string,
  street: string,
  city: string,
  zipcode: string,
  latitude: number,
  longitude: number,
): Venue => ({ placeId: `venue-${slugOf(name)}`, name, street, city: cityNamed(city), zipcode, latitude, longitude });

/**
 * Each postal code here also stands in the list of its city, which makes the code itself
 * searchable. Nothing checks this, so keep both in step when adding a ground.
 */
export const VENUES: Venue[] = [
  venue('Silver Lake Recreation Center', '1850 W Silver Lake Dr', 'Los Angeles', '90026', 34.0886, -118.266),
  venue('Griffith Park Soccer Fields', '4730 Crystal Springs Dr', 'Los Angeles', '90027', 34.1341, -118.2737),
  venue('Elysian Park', '929 Academy Rd', 'Los Angeles', '90012', 34.0795, -118.239),
  venue('Los Angeles State Historic Park', '1245 N Spring St', 'Los Angeles', '90012', 34.068, -118.232),
  venue('Glassell Park Recreation Center', '3650 Verdugo Rd', 'Los Angeles', '90065', 34.1165, -118.234),
  venue('Highland Park Recreation Center', '6150 Piedmont Ave', 'Los Angeles', '90042', 34.1107, -118.188),
  venue('Exposition Park Lawn', '700 Exposition Park Dr', 'Los Angeles', '90037', 34.015, -118.287),
  venue('Westwood Recreation Center', '1350 S Sepulveda Blvd', 'Los Angeles', '90025', 34.0506, -118.4445),
  venue('Penmar Recreation Center', '1341 Lake St', 'Los Angeles', '90291', 33.9999, -118.4577),
  venue('Venice Beach Courts', '1800 Ocean Front Walk', 'Los Angeles', '90291', 33.985, -118.4695),
  venue('The Futsal Yard', '820 E 3rd St', 'Los Angeles', '90013', 34.0453, -118.2345),
  venue('Ocean Park Beach', '2700 Barnard Way', 'Santa Monica', '90405', 34.0009, -118.4889),
  venue('Airport Park', '3201 Airport Ave', 'Santa Monica', '90405', 34.0186, -118.4498),
  venue('Brookside Park', '360 N Arroyo Blvd', 'Pasadena', '91103', 34.1567, -118.166),
  venue('Robinson Park', '1081 N Fair Oaks Ave', 'Pasadena', '91103', 34.1633, -118.1521),
  venue('Arroyo Park', '614 Stoney Dr', 'South Pasadena', '91030', 34.1094, -118.1678),
  venue('Verdugo Park', '1621 Cañada Blvd', 'Glendale', '91208', 34.179, -118.233),
  venue('Pacific Park', '501 S Pacific Ave', 'Glendale', '91204', 34.1381, -118.2652),
  venue('Northside Sports Hall', '2400 N Ontario St', 'Burbank', '91504', 34.1987, -118.3378),
  venue('Culver City Park', '9800 Jefferson Blvd', 'Culver City', '90232', 34.0111, -118.3846),
  venue('Almansor Park', '800 S Almansor St', 'Alhambra', '91801', 34.0818, -118.1144),
  venue('Heartwell Park', '5801 E Parkcrest St', 'Long Beach', '90808', 33.8303, -118.1217),
];

/**
 * Leaves out empty parts, so that a missing state or code makes no doubled comma. London, with no
 * short state form and no code, becomes "London, UK".
 */
const lines = (...parts: string[]) => parts.filter(Boolean).join(', ');

/** As people write it: "Santa Monica, CA 90405, USA". */
export const cityAddress = ({ name, state, country }: City, zipcode = '') =>
  lines(name, [state[1], zipcode].filter(Boolean).join(' '), country[1]);

/**
 * Puts the street before the city's address and uses the ground's own postal code: "3201 Airport
 * Ave, Santa Monica, CA 90405, USA".
 */
export const venueAddress = ({ street, city, zipcode }: Pick<Venue, 'street' | 'city' | 'zipcode'>) =>
  lines(street, cityAddress(city, zipcode));

/**
 * Takes the full names, where addresses take the short forms: a record says "California" while its
 * address says "CA".
 */
const region = ({ county, state, country, name }: City) => ({
  county,
  state: state[0],
  country: country[0],
  city: name,
});

/**
 * Gives a city as a place, and throws for an unknown name. The postal code is null because a city
 * may have several; the address has none either, as in "Pasadena, CA, USA".
 */
export const placeOfCity = (name: string): PlaceInfo => {
  const city = cityNamed(name);
  const { latitude, longitude, placeId } = city;
  return { ...region(city), address: cityAddress(city), latitude, longitude, zipcode: null, placeId };
};

/** A ground as a place, with the name that people know it by. */
export const placeOfVenue = (name: string): PlaceInfo & { placeName: string } => {
  // Grounds are found by exact name, and an unknown one throws, just as with cities.
  const found = VENUES.find((known) => known.name === name);
  if (!found) throw new Error(`The gazetteer has no ground ${name}.`);
  const { latitude, longitude, zipcode, placeId } = found;
  // County, state and country come from the ground's city, but the position and postal code are
  // its own.
  return {
    ...region(found.city),
    address: venueAddress(found),
    latitude,
    longitude,
    zipcode,
    placeId,
    placeName: name,
  };
};
