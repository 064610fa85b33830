import appsFlyer from 'react-native-appsflyer';

export interface AttributionSettings {
  devKey: string;
  /** The app's number in the App Store. */
  appId: string;
  isDebug: boolean;
}

/** Reports the install to the attribution service. Does nothing without a key. */
export function startAttribution({ devKey, appId, isDebug }: AttributionSettings): void {
  if (devKey) appsFlyer.initSdk({ devKey, appId, isDebug, onDeepLinkListener: true }).catch(() => {});
}
