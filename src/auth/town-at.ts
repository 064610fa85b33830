import type { PlaceInfo } from '@/foundation/places/place';
import { placeOf, searchByGeocodeForLocation, searchByPlaceId } from '@/foundation/places/search';

/** The town at a position; undefined if there is none. */
export async function townAt(position: { latitude: number; longitude: number }): Promise<PlaceInfo | undefined> {
  const [town] = await searchByGeocodeForLocation(position.latitude, position.longitude);
  return town && placeOf(town.place_id, await searchByPlaceId(town.place_id));
}
