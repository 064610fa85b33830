import { handleAlert } from '@/foundation/reporting/alert';
import { setPushAsked, wasPushAsked } from '@/foundation/storage/push-device';
import { pushMessages } from '@/platform/push-messages';
import { openSystemSettings } from '@/platform/system-settings';

/**
 * The app's own question for the permission. It comes once, since on Android a second "no" is final. Resolves to whether it
 * came now.
 */
export async function askForPushOnce(): Promise<boolean> {
  if ((await wasPushAsked()) || !(await pushMessages.canAskForPermission())) return false;
  await setPushAsked();
  await pushMessages.requestPermission();
  return true;
}

/** For somebody who turns push messages on: asks as long as the system shows the question. Returns the permission's status. */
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
