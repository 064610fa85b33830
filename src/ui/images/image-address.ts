import { IMAGE_URL } from '@/foundation/settings';

/** An http(s) address on a named host, whose path holds a picture's file name. */
const PICTURE = /https?:\/\/[A-Za-z](?:[\w-]+\.)+\w{2,5}(?::\d{1,5})?\/\S+\.(?:jpe?g|gif|png|svg|JPE?G|GIF|PNG|SVG)/;

/** Whether a text leads to a picture. Addresses that fail are never loaded; those of the app's own image store always pass. */
export const isImageAddress = (text?: string | null): text is string =>
  !!text && ((IMAGE_URL !== '' && text.startsWith(`${IMAGE_URL}/`)) || PICTURE.test(text));

const SIGNATURE = /\b(Expires|Policy|Signature|Key-Pair-Id)=[^&]*&?/g;

/**
 * The name under which a phone keeps a picture. The chat service signs the addresses of its pictures anew in each answer: under
 * their whole addresses, all would be loaded again after every start.
 */
export const cacheKeyOf = (address: string): string => address.replace(SIGNATURE, '');
