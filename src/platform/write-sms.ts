import { openOtherApp } from './open-other-app';
import { smsLink } from './sms-link';

/** Opens a new text message; the user chooses the receiver. */
export const writeSms = (body: string): void => openOtherApp(smsLink(body));
