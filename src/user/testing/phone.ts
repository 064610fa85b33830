import { testServer } from '@server/testing/server';
import { act } from '@testing-library/react';
import { onTestFinished, vi } from 'vitest';
import { EUserSetting } from '@/foundation/enums';
import { pushMessages } from '@/platform/push-messages';
import type { UserSettingInfo } from '../records';

const PLAYER = 2;

/** The player's phone, whose permission is settled and can be changed. With a setting the back end knows it. */
export async function playersPhone(setting: Partial<UserSettingInfo> | null = {}) {
  const world = await testServer.world();
  const phone = {
    permission: 1,
    /** What the back end and the chat service hold for it. */
    stored() {
      const { state, settings } =
        world.devices.find(({ userId, token }) => userId === PLAYER && token === 'phone') ?? {};
      const getsChat = world.chatDevices.some(({ token }) => token === 'phone');
      return { state, settings, isEmailUnsubscribed: world.emailOptOuts.includes(PLAYER), getsChat };
    },
    optOutOfEmail: () => world.emailOptOuts.push(PLAYER),
  };
  if (setting) {
    const { state = true, settings = Object.values(EUserSetting), isEmailUnsubscribed } = setting;
    world.devices.push({ userId: PLAYER, token: 'phone', state, settings });
    if (isEmailUnsubscribed) phone.optOutOfEmail();
  }
  vi.spyOn(pushMessages, 'getToken').mockResolvedValue('phone');
  vi.spyOn(pushMessages, 'getPermission').mockImplementation(async () => phone.permission);
  vi.spyOn(pushMessages, 'canAskForPermission').mockResolvedValue(false);
  onTestFinished(() => void vi.restoreAllMocks());
  return phone;
}

export const returnToApp = () => act(async () => void document.dispatchEvent(new Event('visibilitychange')));
