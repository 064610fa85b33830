import { EUserSetting } from '@/foundation/enums';
import type { DeviceInfo, UserSettingInfo } from '@/user/records';
import type { Parts, World } from './world';

/** What a user wants to hear on a device. Several users may have one for the same device; `state` is true for one of them. */
export interface StoredDevice extends Partial<DeviceInfo>, Omit<UserSettingInfo, 'isEmailUnsubscribed'> {
  /** The device's push token. */
  token: string;
  userId: number;
}

declare module './world' {
  interface World {
    devices: StoredDevice[];
    /** Ids of the users who want no e-mail. */
    emailOptOuts: number[];
  }
}

export const deviceParts: Parts = { devices: () => [], emailOptOuts: () => [] };

export const deviceOf = (world: World, userId: number, token: string) =>
  world.devices.find((device) => device.userId === userId && device.token === token);

/** Remembers a user's device; a new one gets every kind of message. */
export function keepDevice(world: World, userId: number, told: Partial<StoredDevice> & { token: string }): void {
  const known = deviceOf(world, userId, told.token);
  const device = { userId, state: true, settings: Object.values(EUserSetting), ...known, ...told };
  const others = world.devices.filter((other) => other !== known);
  // A phone is in one pair of hands: whoever had it before gets no more messages there.
  if (device.state) for (const other of others) if (other.token === device.token) other.state = false;
  world.devices = [...others, device];
}
