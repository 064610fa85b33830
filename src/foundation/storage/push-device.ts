import { keyValueStore } from '@/platform/key-value-store';
import { DEVICE_KEY, DEVICE_TOKEN, DEVICE_TOKEN_EXPIRED_AT, PUSH_ASKED } from './keys';
import { orElse, quietly } from './quietly';

const REGISTERED_FOR_MS = 30 * 24 * 60 * 60 * 1000;

const registeredAt = (userId: number) => `${DEVICE_TOKEN_EXPIRED_AT}-${userId}`;
const registeredToken = (userId: number) => `${DEVICE_TOKEN}-${userId}`;

/** Notes that this phone has just been registered for the user's push messages, with this push token. */
export async function saveDeviceTokenExpiredDate(userId: number, token: string) {
  await quietly(keyValueStore.set(registeredAt(userId), String(Date.now())));
  await quietly(keyValueStore.set(registeredToken(userId), token));
}

/** Whether it is time to register the phone again: after 30 days, or when the push service has given it another token. */
export const checkIfDeviceTokenExpired = (userId: number, token: string) => orElse(isOverdue(userId, token), false);

async function isOverdue(userId: number, token: string) {
  if ((await keyValueStore.get(registeredToken(userId))) !== token) return true;
  return Number(await keyValueStore.get(registeredAt(userId))) + REGISTERED_FOR_MS < Date.now();
}

/** Whether the app has asked by itself for the permission to show push messages. */
export const wasPushAsked = async () => (await quietly(keyValueStore.get(PUSH_ASKED))) === 'true';
export const setPushAsked = () => quietly(keyValueStore.set(PUSH_ASKED, 'true'));

/** @unused The phone's push token; empty when there is none. */
export const getDeviceToken = async () => (await quietly(keyValueStore.get(DEVICE_KEY))) ?? '';
/** @unused */
export const setDeviceToken = (token: string) => quietly(keyValueStore.set(DEVICE_KEY, token));
