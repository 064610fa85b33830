import { quietly } from '@/foundation/storage/quietly';
import { pushMessages } from '@/platform/push-messages';
import type { ProfileInfo } from '@/user/records';
import { UserService } from '@/user/service';

interface ChatDevices {
  removeDevice: (token: string, userId: string) => Promise<unknown>;
}

/** After this the phone gets no more messages for the user who leaves. Services that fail are passed over. */
export async function leavePushMessages(profile: ProfileInfo | null, chat: ChatDevices | null): Promise<void> {
  const token = await quietly(pushMessages.getToken());
  if (!token || !profile) return;
  await quietly(switchOff(profile.id, token));
  if (chat) await quietly(chat.removeDevice(token, String(profile.id)));
}

async function switchOff(userId: number, token: string) {
  const setting = await UserService.getNotiSetting(userId, token);
  // A device that the back end does not know gets nothing from it.
  if (!setting) return;
  const { settings, isEmailUnsubscribed = false } = setting;
  await UserService.changeNotiSetting(userId, { token, state: false, settings, isEmailUnsubscribed });
}
