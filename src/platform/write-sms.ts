import { openOtherApp } from './open-other-app';
import { system } from './system';

/** Opens a new text message; the user chooses the receiver. */
export const writeSms = (body: string): void =>
  openOtherApp(`sms:${system === 'android' ? '?' : '&'}body=${encodeURIComponent(body)}`);
