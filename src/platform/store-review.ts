import { isAvailableAsync, requestReview } from 'expo-store-review';

/** Asks for a rating in the app store; tells whether the question could be put. */
export async function askForStoreReview(): Promise<boolean> {
  if (!(await isAvailableAsync())) return false;
  await requestReview();
  return true;
}
