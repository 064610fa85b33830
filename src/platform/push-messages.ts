import {
  AuthorizationStatus,
  getInitialNotification,
  getMessaging,
  getToken,
  hasPermission,
  onNotificationOpenedApp,
  requestPermission,
} from '@react-native-firebase/messaging';

export type PushData = Record<string, unknown>;

export const pushMessages = {
  /** The address of this device at the push service. Rejects when the service gives none. */
  getToken: (): Promise<string> => getToken(getMessaging()),

  /** 0 when the user has refused or was never asked. */
  async getPermission(): Promise<number> {
    return Math.max(0, await hasPermission(getMessaging()));
  },

  /** Whether the user has not been asked yet. Android does not tell that from a refusal. */
  async isPermissionOpen(): Promise<boolean> {
    return (await hasPermission(getMessaging())) === AuthorizationStatus.NOT_DETERMINED;
  },

  /** Shows the system's question, unless it was answered before; tells whether messages may be shown. */
  async requestPermission(): Promise<boolean> {
    return (await requestPermission(getMessaging())) > 0;
  },

  /** For as long as the app runs: the messages that the user taps while the app is in the background. */
  watchOpened(listener: (data: PushData) => void): void {
    onNotificationOpenedApp(getMessaging(), ({ data }) => listener(data ?? {}));
  },

  /** The message whose tap has launched the app. */
  async getInitial(): Promise<PushData | null> {
    const message = await getInitialNotification(getMessaging());
    return message && (message.data ?? {});
  },
};
