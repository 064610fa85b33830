/*
 * Reports tracking as unavailable in the browser; asking is the same function as reading.
 */
import type { TrackingStatus } from './tracking';

export type { TrackingStatus } from './tracking';

export const getTrackingStatus = async (): Promise<TrackingStatus> => 'unavailable';
export const askForTracking = getTrackingStatus;
