import type { ChatClient } from '@/chat/client/chat-client';
import { addChatDevice, removeChatDevice, storeChatPushSetting } from '@/chat/push-device';
import { sendAgain } from '@/foundation/http/send-again';
import type { UserSettingInfo } from '../../records';
import { UserService } from '../../service';
import { thisDevice } from '../../this-device';

/** Registers an unknown device first: the back end returns no setting for one, not even the user's e-mail choice. */
export async function readDeviceSetting(userId: number, token: string): Promise<UserSettingInfo | null> {
  return (await UserService.getNotiSetting(userId, token)) || registerThisDevice(userId, token);
}

async function registerThisDevice(userId: number, token: string) {
  await UserService.putUsersDevice(userId, thisDevice(token));
  return (await UserService.getNotiSetting(userId, token)) || null;
}

export const saveDeviceSetting = (userId: number, setting: UserSettingInfo) =>
  sendAgain(() => UserService.changeNotiSetting(userId, setting));

/**
 * Returns whether the chat service applied the change. Without a client, the choice is stored for the next connection.
 */
export async function switchChatMessages(
  client: ChatClient | null,
  { userId, token, isWanted }: { userId: number; token: string; isWanted: boolean },
): Promise<boolean> {
  const isOn = client ? await (isWanted ? addChatDevice : removeChatDevice)(client, token) : isWanted;
  await storeChatPushSetting(userId, isOn);
  return isOn === isWanted;
}
