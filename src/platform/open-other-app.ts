import { Linking } from 'react-native';

/** Hands a link that the app has built, such as "mailto:…", to the app that serves it; where there is none, nothing happens. */
export function openOtherApp(link: string): void {
  // No `canOpenURL` check: that needs an entry in each platform's manifest.
  Linking.openURL(link).catch(() => {});
}
