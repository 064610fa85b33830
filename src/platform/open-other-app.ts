import { Linking } from 'react-native';

/** Hands a link that the app has built, such as "mailto:…", to the app that serves it; where there is none, nothing happens. */
export function openOtherApp(link: string): void {
  // Not asked beforehand whether it can be opened: that needs an entry in the manifest of each system.
  Linking.openURL(link).catch(() => {});
}
