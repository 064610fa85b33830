import { platform } from '@/foundation/helpers/platform';
import { appVersion } from '@/platform/app-info';
import type { DeviceInfo } from './records';

/** The device record that is sent to register for push messages. */
export const thisDevice = (token: string): DeviceInfo => ({ token, platform: platform(), version: appVersion ?? '' });
