import { EPlatform } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import { type PlaceInfo, STANDARD_PLACE_ID } from '@/foundation/places/place';
import { placeOf, searchByGeocodeForLocation, searchByPlaceId } from '@/foundation/places/search';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { appVersion } from '@/platform/app-info';
import { getPosition } from '@/platform/location';
import { system } from '@/platform/system';
import type { LoginLogInfo } from './records';

type LoggedPlace = LoginLogInfo['location'];

const EMPTY_LOCATION: LoggedPlace = {
  country: '',
  address: '',
  latitude: 0,
  longitude: 0,
  zipCode: '',
  state: '',
  county: '',
  city: '',
  placeId: STANDARD_PLACE_ID,
};

const loggedPlace = (place: PlaceInfo): LoggedPlace => ({
  country: place.country,
  address: place.address,
  latitude: place.latitude,
  longitude: place.longitude,
  zipCode: place.zipcode ?? '',
  state: place.state ?? '',
  county: place.county ?? '',
  city: place.city ?? '',
  placeId: place.placeId || STANDARD_PLACE_ID,
});

/** The town that the device is in; `EMPTY_LOCATION` when it does not tell its position, or when there is no town. */
async function currentTown(): Promise<LoggedPlace> {
  const position = await quietly(getPosition());
  if (!position) return EMPTY_LOCATION;
  const [town] = await searchByGeocodeForLocation(position.latitude, position.longitude);
  return town ? loggedPlace(placeOf(town.place_id, await searchByPlaceId(town.place_id))) : EMPTY_LOCATION;
}

async function send() {
  const body: LoginLogInfo = {
    location: await currentTown(),
    platform: system === 'ios' ? EPlatform.IOS : EPlatform.Android,
    application: 'App',
    version: appVersion ?? '',
  };
  await ApiClient.postData('/users/login', body, { version: '1.1' });
}

/** Tells the back end where and with what the user has signed in. Nobody waits for it, and nobody hears when it fails. */
export function userLog(): void {
  send().catch(noteFailure);
}
