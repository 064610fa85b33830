import { randomBytes } from 'node:crypto';

const DAY_SECONDS = 86_400;
const VALID_DAYS = 14;

/**
 * The service signs the addresses of its files, anew in each answer and for some days. The local server serves them without
 * looking at the signature.
 */
export function signedAddress<Address extends string | null | undefined>(address: Address): Address | string {
  if (!address?.startsWith('/pictures/')) return address;
  const expires = Math.floor(Date.now() / 1000) + VALID_DAYS * DAY_SECONDS;
  return `${address}?Expires=${expires}&Signature=${randomBytes(128).toString('base64url')}`;
}

/** A file's address without its signature, as it is stored. */
export const storedFileAddress = (address?: string) =>
  address?.startsWith('/pictures/') ? address.replace(/\?.*/, '') : address;
