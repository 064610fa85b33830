/**
 * Great-circle distance in miles by the haversine formula, on which the search for items around a
 * place rests.
 */
export interface Position {
  latitude: number;
  longitude: number;
}

const EARTH_RADIUS_MILES = 3959;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function milesBetween(one: Position, other: Position): number {
  const half = (a: number, b: number) => Math.sin(radians(b - a) / 2) ** 2;
  // One degree of latitude on the same meridian gives sin²(0.5°), about 0.0000762, and so 69.1
  // miles. Equal positions give 0.
  const share =
    half(one.latitude, other.latitude) +
    Math.cos(radians(one.latitude)) * Math.cos(radians(other.latitude)) * half(one.longitude, other.longitude);
  return 2 * EARTH_RADIUS_MILES * Math.asin(Math.sqrt(share));
}

/** What lies within some miles of a place, nearest first. */
export const nearest = <Item>(
  items: readonly Item[],
  centre: Position,
  miles: number,
  placeOf: (item: Item) => Position,
) =>
  items
    .map((item) => ({ item, away: milesBetween(centre, placeOf(item)) }))
    .filter(({ away }) => away <= miles)
    .sort((one, other) => one.away - other.away)
    .map(({ item }) => item);
