import { system } from './system';

/** The link to a new text message without a receiver. Android and iOS part the text from the scheme differently. */
export const smsLink = (body: string): string =>
  `sms:${system === 'android' ? '?' : '&'}body=${encodeURIComponent(body)}`;
