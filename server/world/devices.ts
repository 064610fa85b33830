import { EUserSetting } from '@/foundation/enums';
import type { DeviceInfo, UserSettingInfo } from '@/user/records';
import type { Seed, World } from './world';

/**
 * A user's push settings for a device. Several users may have a record for one device; `state` is true for at most one.
 */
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

export const deviceSeed: Seed = { devices: () => [], emailOptOuts: () => [] };

export const deviceOf = (world: World, userId: number, token: string) =>
  world.devices.find((device) => device.userId === userId && device.token === token);

/** Remembers a user's device; a new one gets every kind of message. */
export function saveDevice(world: World, userId: number, told: Partial<StoredDevice> & { token: string }): void {
  const known = deviceOf(world, userId, told.token);
  const device = { userId, state: true, settings: Object.values(EUserSetting), ...known, ...told };
  const others = world.devices.filter((other) => other !== known);
  // A device has one user at a time: its former user gets no more push messages on it.
  if (device.state) for (const other of others) if (other.token === device.token) other.state = false;
  world.devices = [...others, device];
}
