import { setBadgeCountAsync } from 'expo-notifications';
import { system } from './system';

/** The number on the app's icon; only iPhones show one. */
export function setAppBadge(count: number): void {
  if (system === 'ios') setBadgeCountAsync(count).catch(() => {});
}
