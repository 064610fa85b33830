import { noteFailure } from '@/foundation/reporting/faults';
import { chatPermissionOffAsyncStorage, chatPermissionOnAsyncStorage } from '@/foundation/storage/switches';
import type { ChatClient } from './client/chat-client';

/** Matches the chat service's errors for a device that is not registered. */
const UNKNOWN_DEVICE = /error code 1[56]/;

/** Never rejects. Resolves to whether the device is now registered for chat push messages. */
export async function addChatDevice(client: ChatClient, token: string): Promise<boolean> {
  try {
    await client.addDevice(token, 'firebase', client.userID);
    return true;
  } catch (error) {
    noteFailure(error);
    return false;
  }
}

/** Never rejects. Resolves to whether the device is still registered. */
export async function removeChatDevice(client: ChatClient, token: string): Promise<boolean> {
  try {
    await client.removeDevice(token, client.userID);
    return false;
  } catch (error) {
    noteFailure(error);
    return !UNKNOWN_DEVICE.test(String(error));
  }
}

/** Stores the setting, which is applied at the next connection. */
export const storeChatPushSetting = (userId: number, isOn: boolean) =>
  isOn ? chatPermissionOnAsyncStorage(userId) : chatPermissionOffAsyncStorage(userId);
