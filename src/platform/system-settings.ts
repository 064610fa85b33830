import { Linking } from 'react-native';

/** Opens the page of this app in the system's settings. */
export function openSystemSettings(): void {
  Linking.openSettings().catch(() => {});
}
