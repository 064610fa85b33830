/*
 * Checks how an address is cut down to city and state code, how an event's address loses its place
 * name and country, and how a state's full name becomes its code.
 */
import { expect, it } from 'vitest';
import { convertAddress, convertEventAddress } from './addresses';
import { displayStateAbbrevation } from './states';

// With more than three parts, the part before the country is tried as the state first; "Travis
// County" has no code, so the second part, "Texas", decides.
it.each([
  ['Austin, TX 78701, USA', 'Austin, TX'],
  ['Portland, Oregon, United States', 'Portland, OR'],
  ['Washington, District of Columbia, USA', 'Washington, DC'],
  ['San Juan, puerto  rico 00901, USA', 'San Juan, PR'],
  ['500 Pine St, Washington, DC 20001, USA', 'Washington, DC'],
  ['Suite 4, 12 Oak St, Los Angeles, CA 90001, USA', 'Los Angeles, CA'],
  ['Austin, Texas, Travis County, USA', 'Austin, TX'],
  ['Riverside Park, Somewhere, USA', 'Riverside Park'],
  ['California, USA', 'California'],
  ['Toronto, ON, Canada', 'Toronto, ON, Canada'],
  ['USA', ''],
  ['', ''],
  [undefined, ''],
])('shortens %s to "%s"', (address, short) => expect(convertAddress(address)).toBe(short));

// The place is matched as plain text, so "$" and brackets in a name need no escaping.
it.each([
  ['Central Park', 'Central Park, New York, NY, USA', 'New York, NY'],
  ['Central Park', '5th Ave, New York, NY, United States', '5th Ave, New York, NY'],
  ['$& (field)', '$& (field), Austin, TX, USA', 'Austin, TX'],
  ['', 'New York, NY, USA', 'New York, NY, USA'],
  ['Central Park', null, ''],
])('takes the place %s out of %s', (place, address, rest) => expect(convertEventAddress(place, address)).toBe(rest));

// "constructor" stays as it is because the lookup uses a Map, where inherited object properties
// are not found.
it.each([
  ['California', 'CA'],
  ['West Virginia', 'WV'],
  ['District of Columbia', 'DC'],
  ['CA', 'CA'],
  ['california', 'california'],
  ['Puerto Rico', 'Puerto Rico'],
  ['Bavaria', 'Bavaria'],
  ['constructor', 'constructor'],
])('abbreviates %s to %s', (state, code) => expect(displayStateAbbrevation(state)).toBe(code));
