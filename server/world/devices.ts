import { EUserSetting } from '@/foundation/enums';
import type { UserSettingInfo } from '@/user/records';
import type { StoredUser } from './users';
import type { Parts, World } from './world';

/** What a user wants to hear on a device. Several users may have one for the same device; `state` is true for one of them. */
export interface StoredDevice extends UserSettingInfo {
  userId: number;
}

declare module './world' {
  interface World {
    devices: StoredDevice[];
  }
}

export const deviceParts: Parts = { devices: () => [] };

export const deviceOf = (world: World, userId: number, token: string) =>
  world.devices.find((device) => device.userId === userId && device.token === token);

/** Remembers a user's device. Whoever else had it gets no more messages there: a phone is in one pair of hands. */
export function keepDevice(world: World, userId: number, setting: UserSettingInfo): void {
  const isOther = (device: StoredDevice) => device.userId !== userId || device.token !== setting.token;
  const others = world.devices.filter(isOther);
  if (setting.state) for (const other of others) if (other.token === setting.token) other.state = false;
  world.devices = [...others, { ...setting, userId }];
}

/** A device that a user registers begins with every kind of message; one that is known keeps its kinds. */
export function registerDevice(world: World, userId: number, token: string): void {
  const known = deviceOf(world, userId, token);
  const { settings, isEmailUnsubscribed } = known ?? {
    settings: Object.values(EUserSetting),
    isEmailUnsubscribed: false,
  };
  keepDevice(world, userId, { token, state: true, settings, isEmailUnsubscribed });
}

/** Who gets messages on a device. */
export function ownerOfDevice(world: World, token: string): StoredUser | undefined {
  const owned = world.devices.find((device) => device.token === token && device.state);
  return world.users.find(({ id }) => id === owned?.userId);
}
