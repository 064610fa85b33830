import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { API_PUSH_NOTIFICATION, CHAT_PERMISSION, LOCATION_PERMISSION, NET_INFO, NOTIFICATION_TYPES } from './keys';
import { orElse, quietly } from './quietly';

const chatPermission = (userId: number) => `${CHAT_PERMISSION}-${userId}`;

/** Whether this user gets the chat's push messages on this phone: "on", "off", or null. It outlasts a sign-out. */
export const chatPermissionOnAsyncStorage = (userId: number) => keyValueStore.set(chatPermission(userId), 'on');
export const chatPermissionOffAsyncStorage = (userId: number) => keyValueStore.set(chatPermission(userId), 'off');
export const checkChatPermissionAsyncStorage = async (userId: number) =>
  // Earlier versions kept one choice for all users of the phone.
  (await keyValueStore.get(chatPermission(userId))) ?? keyValueStore.get(CHAT_PERMISSION);
/** @unused */
export const clearChatPermissionAsyncStorage = (userId: number) => keyValueStore.remove(chatPermission(userId));

/** Whether the back end's push messages are switched on for this phone: "on", "off", or null. */
const apiPushNotificationOnAsyncStorage = () => keyValueStore.set(API_PUSH_NOTIFICATION, 'on');
const apiPushNotificationOffAsyncStorage = () => keyValueStore.set(API_PUSH_NOTIFICATION, 'off');
export const checkAPIPushNotificationAsyncStorage = () => keyValueStore.get(API_PUSH_NOTIFICATION);
export const clearApiPushNotificationAsyncStorage = () => keyValueStore.remove(API_PUSH_NOTIFICATION);

export const storePushChoice = (isOn: boolean) =>
  quietly(isOn ? apiPushNotificationOnAsyncStorage() : apiPushNotificationOffAsyncStorage());

/** @unused */
export const setNotificationTypes = (types: unknown) => quietly(setJson(NOTIFICATION_TYPES, types));
/** @unused */
export const getNotificationTypes = () => orElse(getJson<unknown>(NOTIFICATION_TYPES), null);

export const setLocationPermissionOn = () => keyValueStore.set(LOCATION_PERMISSION, 'granted');
/** @unused */
export const setLocationPermissionOff = () => keyValueStore.set(LOCATION_PERMISSION, 'not_granted');
export const checkIfLocationPermissionOff = async () =>
  (await keyValueStore.get(LOCATION_PERMISSION)) === 'not_granted';

/** @unused */
export const setNetInfoAsyncStorage = (reachable: boolean) => keyValueStore.set(NET_INFO, reachable ? 'on' : 'off');
/** @unused */
export const checkNetInfoAsyncStorage = async () => (await keyValueStore.get(NET_INFO)) !== 'off';
