import { Linking } from 'react-native';

/** Opens a page of the phone's app store; fails where there is no store. */
export function openStorePage(address: string): Promise<unknown> {
  // Not asked beforehand whether it can be opened: Android denies that for a store that did not install the app itself.
  return Linking.openURL(address);
}
