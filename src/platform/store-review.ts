import { isAvailableAsync, requestReview } from 'expo-store-review';

/** Requests the store's rating prompt; false when it is not available. */
export async function askForStoreReview(): Promise<boolean> {
  if (!(await isAvailableAsync())) return false;
  await requestReview();
  return true;
}
