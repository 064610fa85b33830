import { system } from './system';

/** An `sms:` link without a recipient. Android and iOS use different separators before the body. */
export const smsLink = (body: string): string =>
  `sms:${system === 'android' ? '?' : '&'}body=${encodeURIComponent(body)}`;
