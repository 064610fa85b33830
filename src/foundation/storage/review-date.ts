import { keyValueStore } from '@/platform/key-value-store';
import { REVIEW_DATE } from './keys';

/** When the user was last asked to rate the app, ISO 8601. */
export const setShowReviewDate = () => keyValueStore.set(REVIEW_DATE, new Date().toISOString());
export const getShowReviewDate = () => keyValueStore.get(REVIEW_DATE);
/** @unused */
export const clearReviewDate = () => keyValueStore.remove(REVIEW_DATE);
