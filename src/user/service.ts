import { getIdentity } from '@/foundation/account/identity';
import { ApiClient } from '@/foundation/http/api-client';
import { bodyOf } from '@/foundation/http/reply';
import type { ProfileInfo } from './records';

export const UserService = {
  /** Status 404 means that the account has no profile yet. */
  async getProfile(): Promise<ProfileInfo> {
    return bodyOf(await ApiClient.getData<ProfileInfo | null>('/users/current', null, { version: '5.4' }));
  },

  getIdentity,
};
