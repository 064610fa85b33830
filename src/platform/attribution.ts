import appsFlyer from 'react-native-appsflyer';

export interface AttributionSettings {
  devKey: string;
  /** The app's number in the App Store. */
  appId: string;
  isDebug: boolean;
}

/** How long an iPhone's report waits for the answer to the question about tracking, which comes at the end of the sign-up. */
const SIGN_UP_SECONDS = 300;

/** Reports the install, and each visit, to the attribution service. Does nothing without a key. */
export function startAttribution({ devKey, appId, isDebug }: AttributionSettings): void {
  if (!devKey) return;
  const options = { devKey, appId, isDebug, onDeepLinkListener: true };
  appsFlyer.initSdk({ ...options, timeToWaitForATTUserAuthorization: SIGN_UP_SECONDS }).catch(() => {});
}
