import type { EAppVersionStatus } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import { path } from '@/foundation/http/path';
import { NO_TOKENS } from '@/foundation/storage/tokens';

/** A release of the app. */
export interface AppVersionInfo {
  status: EAppVersionStatus;
  version: string;
  /** The release notes. */
  info: string;
}

export const AppVersionService = {
  /** The installed release and the newer ones, the newest first. */
  async getAvailableVersions(installed: string): Promise<AppVersionInfo[]> {
    const { data } = await ApiClient.getData<AppVersionInfo[]>(path`/ReleaseNotes/current/${installed}`, null, {
      version: '1.1',
      // The check is for signed-out users too, and must not end with a session that ends during the start.
      tokens: NO_TOKENS,
    });
    return data;
  },
};
