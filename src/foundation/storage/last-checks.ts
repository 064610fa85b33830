/*
 * Keeps one time for each of three kinds of news, as the very text that the caller passes, without
 * checking its form. The keys carry no user id, so accounts on the same phone share these times.
 */
import { keyValueStore } from '@/platform/key-value-store';
import { USER_EVENT_LAST_CHECK, USER_POSTS_LAST_CHECK, USER_TRAINING_LAST_CHECK } from './keys';

/** When the user last looked for news of each kind, ISO 8601. */
export const setUserEventsTime = (time: string) => keyValueStore.set(USER_EVENT_LAST_CHECK, time);
export const getUserEventsTime = () => keyValueStore.get(USER_EVENT_LAST_CHECK);
export const setUserPostTime = (time: string) => keyValueStore.set(USER_POSTS_LAST_CHECK, time);
export const getUserPostsTime = () => keyValueStore.get(USER_POSTS_LAST_CHECK);
export const setUserTrainingTime = (time: string) => keyValueStore.set(USER_TRAINING_LAST_CHECK, time);
export const getUserTrainingTime = () => keyValueStore.get(USER_TRAINING_LAST_CHECK);
