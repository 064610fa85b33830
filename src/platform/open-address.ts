import { Linking } from 'react-native';
import { isWebAddress } from './web-address';

/** Opens a web page in the system's browser. Addresses come from texts of other users: only http and https go out. */
export function openAddress(address: string): void {
  if (isWebAddress(address)) Linking.openURL(address).catch(() => {});
}
