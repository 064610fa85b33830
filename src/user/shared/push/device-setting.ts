import type { ChatClient } from '@/chat/client/chat-client';
import { addChatDevice, removeChatDevice, storeChatPushSetting } from '@/chat/push-device';
import { quietly } from '@/foundation/storage/quietly';
import { apiPushNotificationOffAsyncStorage, apiPushNotificationOnAsyncStorage } from '@/foundation/storage/switches';
import type { UserSettingInfo } from '../../records';
import { UserService } from '../../service';
import { thisDevice } from '../../this-device';

/** The back end tells nothing to a device that it doesn't know, not even the user's choice about e-mail. */
export async function readDeviceSetting(userId: number, token: string): Promise<UserSettingInfo | null> {
  return (await UserService.getNotiSetting(userId, token)) || registerThisDevice(userId, token);
}

async function registerThisDevice(userId: number, token: string) {
  await UserService.putUsersDevice(userId, thisDevice(token));
  return (await UserService.getNotiSetting(userId, token)) || null;
}

/** Answers whether the chat service has followed. Without a client it will, at the next connection. */
export async function switchChatMessages(
  client: ChatClient | null,
  token: string,
  isWanted: boolean,
): Promise<boolean> {
  const isOn = client ? await (isWanted ? addChatDevice : removeChatDevice)(client, token) : isWanted;
  await storeChatPushSetting(isOn);
  return isOn === isWanted;
}

export const keepPushChoice = (isOn: boolean) =>
  quietly(isOn ? apiPushNotificationOnAsyncStorage() : apiPushNotificationOffAsyncStorage());
