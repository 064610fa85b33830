/*
 * Translates the permission status of the tracking library into the app's own words. Reading and
 * asking both check first whether tracking permission exists here, and otherwise answer
 * 'unavailable' without calling the permission functions.
 */
import {
  getTrackingPermissionsAsync,
  isAvailable,
  type PermissionResponse,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency';

export type TrackingStatus = 'not-determined' | 'authorized' | 'denied' | 'restricted' | 'unavailable';

/**
 * The Record type requires an entry for each status that the library declares.
 */
const statuses: Record<PermissionResponse['status'], TrackingStatus> = {
  granted: 'authorized',
  denied: 'denied',
  undetermined: 'not-determined',
};

export async function getTrackingStatus(): Promise<TrackingStatus> {
  return isAvailable() ? statuses[(await getTrackingPermissionsAsync()).status] : 'unavailable';
}

/** Shows the system's question whether the app may track, unless it was answered before. */
export async function askForTracking(): Promise<TrackingStatus> {
  return isAvailable() ? statuses[(await requestTrackingPermissionsAsync()).status] : 'unavailable';
}
