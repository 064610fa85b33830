import { logger } from '@/foundation/reporting/logger';
import { openAddress } from '@/platform/open-address';
import { isWebAddress } from '@/platform/web-address';
import type { ChatAttachmentInfo } from '../../records';

const makeImageCompatibleUrl = (address?: string) => (address?.startsWith('//') ? `https:${address}` : address);

/** The sender decides what an attachment holds, so other addresses count as none. */
export function pictureOf({ image_url, thumb_url }: Pick<ChatAttachmentInfo, 'image_url' | 'thumb_url'>) {
  const address = makeImageCompatibleUrl(image_url || thumb_url);
  return address && isWebAddress(address) ? address : undefined;
}

/** The bare host of a web address. */
export const trimUrl = (address?: string) => address?.replace(/^(https?:\/\/)?(www\.)?/i, '').split('/')[0];

/** The sender decides what an attachment holds, so only web addresses are opened. */
export function openAttachment(given?: string): void {
  const address = makeImageCompatibleUrl(given);
  if (address && isWebAddress(address)) openAddress(address);
  else logger(`Don't know how to open URI: ${address}`);
}
