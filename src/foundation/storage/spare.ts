/*
 * Stores and reads a few optional values as JSON, and can walk through everything stored. The
 * functions for the survey status let a failure reach the caller. Those for notification types and
 * navigation state note it instead: a failed write still resolves, and a failed read gives null.
 */
import { logger } from '@/foundation/reporting/logger';
import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { ACCESS_TOKEN, AUTH_TOKEN, NOTIFICATION_TYPES, PERSISTENCE_KEY, REFRESH_TOKEN, SURVEY_STATUS } from './keys';
import { orElse, quietly } from './quietly';

/** Operations that are offered and that no screen needs today. */

export const setSurveyStatus = (status: unknown) => setJson(SURVEY_STATUS, status);
export const getSurveyStatus = () => getJson<unknown>(SURVEY_STATUS);

export const setNotificationTypes = (types: unknown) => quietly(setJson(NOTIFICATION_TYPES, types));
export const getNotificationTypes = () => orElse(getJson<unknown>(NOTIFICATION_TYPES), null);

export const persistNavigationState = (state: object) => quietly(setJson(PERSISTENCE_KEY, state));
/**
 * Null stands for a missing value as well as for a damaged one.
 */
export const loadNavigationState = () => orElse(getJson<object>(PERSISTENCE_KEY), null);

/** Whether the card processor came back with the state text that the app had sent. */
export const checkIfStripeStateValid = async (state: string) =>
  (await keyValueStore.get('stripe_state@quorvel')) === state;

const SECRETS = [ACCESS_TOKEN, AUTH_TOKEN, REFRESH_TOKEN];

export async function logAllAsyncStorage() {
  // Reads one value after the other; a read that rejects ends the walk.
  for (const key of await keyValueStore.keys()) {
    if (SECRETS.includes(key)) logger(key);
    else logger(key, await keyValueStore.get(key));
  }
}
