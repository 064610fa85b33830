import { Linking } from 'react-native';

/** Opens a page of the phone's app store; fails where there is no store. */
export function openStorePage(address: string): Promise<unknown> {
  // No `canOpenURL` check: Android returns false for a store that did not install the app.
  return Linking.openURL(address);
}
