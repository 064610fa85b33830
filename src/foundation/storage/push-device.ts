import { keyValueStore } from '@/platform/key-value-store';
import { DEVICE_KEY, DEVICE_TOKEN_EXPIRED_AT } from './keys';
import { orElse, quietly } from './quietly';

const REGISTERED_FOR_MS = 30 * 24 * 60 * 60 * 1000;

const registeredAt = (userId: number) => `${DEVICE_TOKEN_EXPIRED_AT}-${userId}`;

/** Notes that this phone's push device has just been registered for the user. */
export const saveDeviceTokenExpiredDate = (userId: number) =>
  quietly(keyValueStore.set(registeredAt(userId), String(Date.now())));

/** Whether it is time to register the push device for the user again. */
export const checkIfDeviceTokenExpired = (userId: number) => orElse(isOverdue(userId), false);

async function isOverdue(userId: number) {
  const time = await keyValueStore.get(registeredAt(userId));
  return time === null || Number(time) + REGISTERED_FOR_MS < Date.now();
}

/** @unused The phone's push token; empty when there is none. */
export const getDeviceToken = async () => (await quietly(keyValueStore.get(DEVICE_KEY))) ?? '';
/** @unused */
export const setDeviceToken = (token: string) => quietly(keyValueStore.set(DEVICE_KEY, token));
