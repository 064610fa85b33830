import { checkForUpdateAsync, fetchUpdateAsync, isEnabled } from 'expo-updates';

/** Fetches a newer version of the app's script, if there is one; it runs from the next launch on. */
export function checkForAppUpdate(): void {
  if (isEnabled && !__DEV__) fetchUpdate().catch(() => {});
}

async function fetchUpdate(): Promise<void> {
  if ((await checkForUpdateAsync()).isAvailable) await fetchUpdateAsync();
}
