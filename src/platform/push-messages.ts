import {
  getInitialNotification,
  getMessaging,
  getToken,
  onNotificationOpenedApp,
  type RemoteMessage,
} from '@react-native-firebase/messaging';
import {
  AndroidImportance,
  getPermissionsAsync,
  requestPermissionsAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';
import { system } from './system';

export type PushData = Record<string, unknown>;

/** Android's settings list the messages under this name. `firebase.json` sends them there by its id. */
const CHANNEL = { id: 'messages', name: 'Messages' };

/** Only messages of high importance pop up. Android asks for the permission only once there is a channel. */
async function prepareChannel(): Promise<void> {
  if (system === 'android')
    await setNotificationChannelAsync(CHANNEL.id, { name: CHANNEL.name, importance: AndroidImportance.HIGH });
}

const seenIds = new Set<string>();

/** iOS delivers the message that launched the app twice: as the initial one and as an opened one. */
function isFirstDelivery({ messageId = '' }: RemoteMessage): boolean {
  const isNew = !messageId || !seenIds.has(messageId);
  seenIds.add(messageId);
  return isNew;
}

export const pushMessages = {
  /** This device's push token. Rejects when the service provides none. */
  async getToken(): Promise<string> {
    // Android 12 and older never ask for the permission.
    await prepareChannel();
    return getToken(getMessaging());
  },

  /** 0 when the user has refused or was never asked. */
  async getPermission(): Promise<number> {
    return Number((await getPermissionsAsync()).granted);
  },

  /** Whether requesting the permission would show the system prompt. */
  async canAskForPermission(): Promise<boolean> {
    const { granted, canAskAgain } = await getPermissionsAsync();
    return !granted && canAskAgain;
  },

  /** Shows the system's question, unless it was answered before; tells whether messages may be shown. */
  async requestPermission(): Promise<boolean> {
    await prepareChannel();
    return (await requestPermissionsAsync()).granted;
  },

  /** For as long as the app runs: the messages that the user taps while the app is in the background. */
  watchOpened(listener: (data: PushData) => void): void {
    onNotificationOpenedApp(getMessaging(), (message) => {
      if (isFirstDelivery(message)) listener(message.data ?? {});
    });
  },

  /** The message whose tap has launched the app. */
  async getInitial(): Promise<PushData | null> {
    const message = await getInitialNotification(getMessaging());
    return message && isFirstDelivery(message) ? (message.data ?? {}) : null;
  },
};
