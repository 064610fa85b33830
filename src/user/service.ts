import { getIdentity } from '@/foundation/account/identity';
import { ApiClient } from '@/foundation/http/api-client';
import type { ProfileInfo } from './records';

export const UserService = {
  /** Status 404 means that the account has no profile yet. */
  async getProfile(): Promise<ProfileInfo> {
    const { data } = await ApiClient.getData<ProfileInfo | null>('/users/current', {}, { version: '5.4' });
    if (!data) throw new Error('null response');
    return data;
  },

  /** The claims of the signed-in account. */
  getIdentity,
};
