import { keyValueStore } from './key-value-store';
import type { PushData } from './push-messages';

export type { PushData } from './push-messages';

const PERMISSION = 'push-permission';

export const pushMessages = {
  getToken: async (): Promise<string> => '',
  getPermission: async (): Promise<number> => Number(await keyValueStore.get(PERMISSION)),
  isPermissionOpen: async (): Promise<boolean> => (await keyValueStore.get(PERMISSION)) === null,
  async requestPermission(): Promise<boolean> {
    await keyValueStore.set(PERMISSION, '1');
    return true;
  },
  watchOpened(_listener: (data: PushData) => void): void {},
  getInitial: async (): Promise<PushData | null> => null,
};
