/*
 * Offers the push functions to the browser, backed by the key-value store and the local device. A
 * request stores the permission, which both permission checks then read back.
 */
import { keyValueStore } from './key-value-store';
import { launchedWith, watchDeliveries } from './local-device';
import type { PushData } from './push-messages';
import { getPushToken } from './push-token';

export type { PushData } from './push-messages';

const PERMISSION = 'push-permission';

/** The local server plays the push service, and a permission request is always granted. */
export const pushMessages = {
  getToken: getPushToken,
  // A missing entry is null and gives 0; the stored '1' gives 1.
  getPermission: async (): Promise<number> => Number(await keyValueStore.get(PERMISSION)),
  // True only until the first request has stored something.
  canAskForPermission: async (): Promise<boolean> => (await keyValueStore.get(PERMISSION)) === null,
  async requestPermission(): Promise<boolean> {
    await keyValueStore.set(PERMISSION, '1');
    return true;
  },
  watchOpened(listener: (data: PushData) => void): void {
    // Deliveries of other types are dropped.
    watchDeliveries((delivery) => {
      if (delivery.type === 'push') listener(delivery.data);
    });
  },
  getInitial: async (): Promise<PushData | null> => (await launchedWith())?.data ?? null,
};
