import appsFlyer from 'react-native-appsflyer';

export interface AttributionSettings {
  devKey: string;
  /** The app's number in the App Store. */
  appId: string;
  isDebug: boolean;
}

/** Tells the campaigns' service about the installation. Without a key there is nobody to tell. */
export function startAttribution({ devKey, appId, isDebug }: AttributionSettings): void {
  if (devKey) appsFlyer.initSdk({ devKey, appId, isDebug, onDeepLinkListener: true }).catch(() => {});
}
