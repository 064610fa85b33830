import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { CREATE_TIP, LOCATION_SELECTED, USER_EXPANDED_SHOWN } from './keys';
import { quietly } from './quietly';

/** How many times the user has closed the tip of the create button. */
export const setCreateTip = (count: number) => keyValueStore.set(CREATE_TIP, String(count));
export const getCreateTip = async () => {
  const count = await keyValueStore.get(CREATE_TIP);
  return count === null ? null : Number(count);
};

/** "true" once the user has read that the app covers more sports. */
export const setUserExpandedShown = () => keyValueStore.set(USER_EXPANDED_SHOWN, 'true');
export const getUserExpandedShown = () => keyValueStore.get(USER_EXPANDED_SHOWN);
export const clearExpandedShown = () => keyValueStore.remove(USER_EXPANDED_SHOWN);

/** Whether the user has confirmed a location. */
export const setLocationSelected = (selected: boolean) => quietly(setJson(LOCATION_SELECTED, selected));
/** @unused */
export const getLocationSelected = async () => (await quietly(getJson<boolean>(LOCATION_SELECTED))) ?? false;
