import { EPlatform } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import { holdSession } from '@/foundation/http/session';
import { type PlaceInfo, STANDARD_PLACE_ID } from '@/foundation/places/place';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { appVersion } from '@/platform/app-info';
import { getPosition } from '@/platform/location';
import { system } from '@/platform/system';
import type { LoginLogInfo } from './records';
import { townAt } from './town-at';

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

/** The device's current town; `EMPTY_LOCATION` if the position or the town is unknown. */
async function currentTown(): Promise<LoggedPlace> {
  const position = await quietly(getPosition());
  if (!position) return EMPTY_LOCATION;
  const town = await townAt(position);
  return town ? loggedPlace(town) : EMPTY_LOCATION;
}

async function send() {
  const checkSession = holdSession();
  const body: LoginLogInfo = {
    location: await currentTown(),
    platform: system === 'ios' ? EPlatform.IOS : EPlatform.Android,
    application: 'App',
    version: appVersion ?? '',
  };
  // Finding the place may have taken long.
  checkSession();
  await ApiClient.postData('/users/login', body, { version: '1.1' });
}

/** Logs the place, platform and app version of a sign-in at the back end. Fire and forget. */
export function userLog(): void {
  send().catch(noteFailure);
}
