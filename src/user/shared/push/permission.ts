import { handleAlert } from '@/foundation/reporting/alert';
import { pushMessages } from '@/platform/push-messages';
import { openSystemSettings } from '@/platform/system-settings';

/**
 * Requests the permission if it is still undetermined, and returns its status. A decided one is not requested again: on
 * Android that briefly backgrounds the app, so callers that run on every return to the foreground would loop.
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
