import { API_URL, getWebURL } from '@/foundation/settings';
import { isWebAddress } from '@/platform/web-address';

const SCHEME = /^[a-z][a-z\d+-]*:/i;

/**
 * The page to show for an address that may come from another user's text: http and https only, a bare "example.com" counts as
 * https. Anything else, such as another app's scheme, gives the product's home page.
 */
export function pageAddress(uri = ''): string {
  const text = uri.trim();
  const address = SCHEME.test(text) ? text : `https://${text.replace(/^\/+/, '')}`;
  return isWebAddress(address) ? address : getWebURL();
}

/** The address at which the app can show the page itself: store builds load pages over https only. The local server has none. */
export const securePageAddress = (address: string): string =>
  address.startsWith(API_URL) ? address : address.replace(/^http:/i, 'https:');
