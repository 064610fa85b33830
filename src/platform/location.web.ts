import type { Position } from './location';

export type { Position } from './location';

/** Los Angeles, where the sample data is located. */
const TEST_POSITION: Position = { latitude: 34.05, longitude: -118.24 };

const OPTIONS = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 };

export const askForLocation = async (): Promise<boolean> => true;

/** The browser's position if permission is already granted; otherwise the sample position, without a prompt. */
export async function getPosition(): Promise<Position> {
  const permission = await globalThis.navigator?.permissions?.query({ name: 'geolocation' });
  if (permission?.state !== 'granted') return TEST_POSITION;
  if (!navigator.geolocation) throw new Error('This browser cannot tell its position.');
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, OPTIONS),
  );
  return { latitude: coords.latitude, longitude: coords.longitude };
}
