import { logger } from '@/foundation/reporting/logger';
import { chatPermissionOffAsyncStorage, chatPermissionOnAsyncStorage } from '@/foundation/storage/switches';
import type { ChatClient } from './client/chat-client';

/** The service's words for a device that it doesn't hold (any more). */
const UNKNOWN_DEVICE = /error code 1[56]/;

/** Never fails: answers whether the chat service now sends push messages to the device. */
export async function addChatDevice(client: ChatClient, token: string): Promise<boolean> {
  try {
    await client.addDevice(token, 'firebase', client.userID);
    return true;
  } catch (error) {
    logger(error);
    return false;
  }
}

/** Answers like `addChatDevice`. */
export async function removeChatDevice(client: ChatClient, token: string): Promise<boolean> {
  try {
    await client.removeDevice(token, client.userID);
    return false;
  } catch (error) {
    logger(error);
    return !UNKNOWN_DEVICE.test(String(error));
  }
}

/** What the chat service is told at the next connection. */
export const keepChatChoice = (isOn: boolean) =>
  isOn ? chatPermissionOnAsyncStorage() : chatPermissionOffAsyncStorage();
