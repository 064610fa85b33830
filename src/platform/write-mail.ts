import { Linking } from 'react-native';
import { type Mail, mailLink } from './mail-link';

/** Opens a new message in the phone's mail app; where there is none, nothing happens. */
export function writeMail(mail: Mail): void {
  // Not asked beforehand whether it can be opened: that needs an entry in the manifest of each system.
  Linking.openURL(mailLink(mail)).catch(() => {});
}
