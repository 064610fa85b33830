import { handleAlert } from '@/foundation/reporting/alert';
import { pushMessages } from '@/platform/push-messages';
import { openSystemSettings } from '@/platform/system-settings';

/**
 * The status of the permission, once the user has answered a question that was still open. A settled one is not asked for:
 * Android would leave the app for an instant, and whoever asks at every return to the app would never stop.
 */
export async function askForPushPermission(): Promise<number> {
  if (await pushMessages.canAskForPermission()) await pushMessages.requestPermission();
  return pushMessages.getPermission();
}

/** A permission that was refused can be given only in the system's settings. */
export const showNativeNotiSettingsPopup = (place: 'your Device Settings' | 'Settings') =>
  handleAlert('Notification Permission', `You need to grant the permission for notifications in ${place}`, [
    { text: 'Cancel' },
    { text: 'Go to Settings', onPress: openSystemSettings },
  ]);
