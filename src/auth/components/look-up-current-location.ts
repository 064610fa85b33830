import { EUserLocation } from '@/foundation/enums';
import { placeOf, searchByGeocodeForLocation, searchByPlaceId } from '@/foundation/places/search';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { getPosition } from '@/platform/location';
import { openSystemSettings } from '@/platform/system-settings';
import type { UserLocationInfo } from '@/user/records';

interface LookUp {
  /** What the alert says when the device does not tell where it is. */
  message: string;
  store: (location: UserLocationInfo) => void;
  /** Asked once the device has answered or refused. */
  isWanted?: () => boolean;
}

/** Looks up the town where the device is, as the place where its user lives. */
export async function lookUpCurrentLocation({ message, store, isWanted = () => true }: LookUp): Promise<void> {
  const position = await quietly(getPosition());
  if (!isWanted()) return;
  if (!position) {
    handleAlert('Location Permission', message, [
      { text: 'Cancel' },
      { text: 'Go to Settings', onPress: openSystemSettings },
    ]);
    return;
  }
  try {
    const [town] = await searchByGeocodeForLocation(position.latitude, position.longitude);
    if (!town) return;
    const place = placeOf(town.place_id, await searchByPlaceId(town.place_id));
    if (isWanted()) store({ ...place, locationType: EUserLocation.LivesIn });
  } catch (error) {
    // The user can still choose the place.
    noteFailure(error);
  }
}
