import { zonedTime } from '@/foundation/time/zones';
import type { PlaceInfo } from './place';

/** Regions by their time zone. One that has two is named in both. */
const REGIONS = Object.entries({
  'America/New_York':
    'Connecticut, Delaware, District of Columbia, Florida, Georgia, Indiana, Kentucky, Maine, Maryland, Massachusetts, Michigan, New Hampshire, New Jersey, New York, North Carolina, Ohio, Pennsylvania, Rhode Island, South Carolina, Tennessee, Vermont, Virginia, West Virginia',
  'America/Chicago':
    'Alabama, Arkansas, Florida, Illinois, Indiana, Iowa, Kansas, Kentucky, Louisiana, Michigan, Minnesota, Mississippi, Missouri, Nebraska, North Dakota, Oklahoma, South Dakota, Tennessee, Texas, Wisconsin',
  'America/Denver':
    'Colorado, Idaho, Kansas, Montana, Nebraska, New Mexico, North Dakota, South Dakota, Texas, Utah, Wyoming',
  'America/Phoenix': 'Arizona',
  'America/Los_Angeles': 'California, Idaho, Nevada, Oregon, Washington',
  'America/Anchorage': 'Alaska',
  'Pacific/Honolulu': 'Hawaii',
  'America/Toronto': 'Ontario',
  'Europe/London': 'England',
  'Europe/Berlin': 'Berlin',
}).map(([zone, regions]) => ({ zone, regions: regions.split(', ') }));

type Region = Pick<PlaceInfo, 'state'>;

/** The time zones of a place's region; none where the app doesn't know them. */
export const zonesOf = ({ state }: Region): string[] =>
  REGIONS.filter(({ regions }) => regions.includes(state ?? '')).map(({ zone }) => zone);

/**
 * The present by the clock of a place, as `zonedTime` gives it: for an event that is being made, and has no time zone yet. The
 * device's own clock counts if it may be the clock of the place, and where the zone is not known.
 */
export function nowAt(place: Region | undefined, now: Date): Date {
  const clocks = place ? zonesOf(place).map((zone) => zonedTime(now, zone)) : [];
  return clocks.find((clock) => clock.getTime() === now.getTime()) ?? clocks[0] ?? now;
}
