import { noteFailure } from '@/foundation/reporting/faults';
import { IOS_STORE_URL } from '@/foundation/settings';
import { openStorePage } from '@/platform/store-page';
import { system } from '@/platform/system';

const address = system === 'ios' ? IOS_STORE_URL : 'market://details?id=com.quorvel.mobile';

/** Opens the app's page in the phone's store; without a store nothing happens. */
export function openAppStore(): void {
  openStorePage(address).catch(noteFailure);
}
