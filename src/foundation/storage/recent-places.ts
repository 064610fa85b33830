import type { PlaceInfo } from '@/foundation/places/place';
import { getJson, setJson } from './json';
import { PLACE_SEARCH_KEY } from './keys';
import { quietly } from './quietly';

/** A venue that was chosen on this device. The list belongs to the device: signing out leaves it. */
export interface RecentPlaceSearch {
  place: PlaceInfo;
  placeName: string;
  placeId: string;
}

const isEntry = (entry: Partial<RecentPlaceSearch> | null) =>
  typeof entry?.placeId === 'string' && typeof entry.placeName === 'string' && typeof entry.place?.address === 'string';

/** The newest first. A damaged list counts as an empty one, so that the next choice replaces it. */
export async function getRecentPlaceSearches(): Promise<RecentPlaceSearch[]> {
  const stored = await quietly(getJson<unknown>(PLACE_SEARCH_KEY));
  return Array.isArray(stored) && stored.every(isEntry) ? stored : [];
}

/** Puts the venue first. Never fails: the choice holds also where it cannot be remembered. */
export async function updateRecentPlaceSearches(place: PlaceInfo, placeName: string, placeId: string): Promise<void> {
  const others = (await getRecentPlaceSearches()).filter((entry) => entry.placeId !== placeId);
  await quietly(setJson(PLACE_SEARCH_KEY, [{ place, placeName, placeId }, ...others]));
}
