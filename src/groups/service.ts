import { ApiClient } from '@/foundation/http/api-client';
import { path } from '@/foundation/http/path';
import type { GroupInfo } from './records';

const version = '5.8';

export const GroupService = {
  /** The key is the group's id, or its slug. */
  async getGroupById(key: number | string): Promise<GroupInfo> {
    return (await ApiClient.getData<GroupInfo>(path`/groups/${key}`, null, { version })).data;
  },
};
