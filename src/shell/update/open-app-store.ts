import { Linking } from 'react-native';
import { APPLE_STORE_ID } from '@/foundation/settings';
import { system } from '@/platform/system';

const address =
  system === 'ios' ? `https://apps.apple.com/app/id${APPLE_STORE_ID}` : 'market://details?id=com.quorvel.mobile';

/** Opens the app's page in the phone's store, where there is one. */
export async function openAppStore(): Promise<void> {
  try {
    if (await Linking.canOpenURL(address)) await Linking.openURL(address);
  } catch {
    // Without a store there is nothing to open.
  }
}
