import { showAlert } from './alert';
import { copyText } from './clipboard';

/** Opens the browser's share sheet; where there is none, a panel with the text to copy. */
export function shareText(message: string): void {
  if (navigator.share) {
    navigator.share({ title: 'Share', text: message }).catch(() => {});
    return;
  }
  showAlert('Share', message, [
    { text: 'Close', style: 'cancel' },
    // If the browser refuses to copy, reopen the panel so that the text can be copied by hand.
    { text: 'Copy', onPress: () => copyText(message).catch(() => shareText(message)) },
  ]);
}
