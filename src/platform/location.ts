import {
  Accuracy,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

const TIMEOUT_MS = 15_000;
const MAX_AGE_MS = 10_000;

/** Whether the app may know the position while it is in use; asks the user unless that was answered before. */
export async function askForLocation(): Promise<boolean> {
  return (await requestForegroundPermissionsAsync()).granted;
}

/** The device's position. Rejects when it may not or cannot be found out, and when that takes too long. */
export async function getPosition(): Promise<Position> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The position takes too long.')), TIMEOUT_MS);
  });
  try {
    const { coords } = await Promise.race([find(), tooLate]);
    return { latitude: coords.latitude, longitude: coords.longitude };
  } finally {
    clearTimeout(timer);
  }
}

const find = async () =>
  (await getLastKnownPositionAsync({ maxAge: MAX_AGE_MS })) ??
  (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: false }));
