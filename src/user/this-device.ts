import { platform } from '@/foundation/helpers/platform';
import { appVersion } from '@/platform/app-info';
import type { DeviceInfo } from './records';

/** How the phone presents itself when it is registered for push messages. */
export const thisDevice = (token: string): DeviceInfo => ({ token, platform: platform(), version: appVersion ?? '' });
