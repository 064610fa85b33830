import { type Mail, mailLink } from './mail-link';

export function writeMail(mail: Mail): void {
  // Not in a new window: it would stay behind, empty.
  window.location.href = mailLink(mail);
}
