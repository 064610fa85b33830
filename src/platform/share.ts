import { Share } from 'react-native';

/** Opens the system's share sheet. A user who closes it has done nothing wrong. */
export function shareText(message: string): void {
  Share.share({ title: 'Share', message }).catch(() => {});
}
