import type { EUserLocation } from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';
import { convertAddress } from '@/foundation/text/addresses';
import type { UserLocationInfo } from './records';

/** A place from the location picker as a profile stores it, with the short form of its address. */
export const toUserLocation = (place: PlaceInfo, locationType: EUserLocation): UserLocationInfo => ({
  ...place,
  address: convertAddress(place.address),
  locationType,
});
