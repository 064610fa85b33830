import { type Mail, mailLink } from './mail-link';
import { openOtherApp } from './open-other-app';

/** Opens a new message in the phone's mail app. */
export const writeMail = (mail: Mail): void => openOtherApp(mailLink(mail));
