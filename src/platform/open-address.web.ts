/*
 * Opens an address that `isWebAddress` accepts in a new tab, without giving it `window.opener`.
 */
import { isWebAddress } from './web-address';

export function openAddress(address: string): void {
  if (isWebAddress(address)) window.open(address, '_blank', 'noopener,noreferrer');
}
