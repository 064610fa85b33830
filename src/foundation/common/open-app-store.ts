import { Linking } from 'react-native';
import { logger } from '@/foundation/reporting/logger';
import { IOS_STORE_URL } from '@/foundation/settings';
import { system } from '@/platform/system';

const address = system === 'ios' ? IOS_STORE_URL : 'market://details?id=com.quorvel.mobile';

/** Opens the app's page in the phone's store; without a store nothing happens. */
export function openAppStore(): void {
  // Not asked beforehand whether it can be opened: Android denies that for a store that did not install the app itself.
  Linking.openURL(address).catch(logger);
}
