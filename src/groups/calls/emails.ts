import { ApiClient } from '@/foundation/http/api-client';
import type { PagedList } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import type { GroupContactInfo, GroupEmailInfo, NewGroupEmailInfo } from '../records';

const emails = { version: '5.4' };

/** The e-mails that a group's admins write to its members. */
export const emailCalls = {
  async getEmails(groupId: number, page: number, recordCount?: number): Promise<PagedList<GroupEmailInfo>> {
    const address = path`/groups/${groupId}/messages`;
    const query = { page, recordCount };
    return bodyOf(await ApiClient.getData<PagedList<GroupEmailInfo> | null>(address, query, emails));
  },

  /** Returns the stored e-mail. An empty response does not say whether it was sent. */
  async sendEmail(groupId: number, email: NewGroupEmailInfo): Promise<GroupEmailInfo | null> {
    return (await ApiClient.postData<GroupEmailInfo | null>(path`/groups/${groupId}/messages`, email, emails)).data;
  },

  /** An empty response does not say whether anything was deleted. */
  async deleteEmails(groupId: number, selection: { items: { id: number }[] }): Promise<unknown> {
    return (await ApiClient.deleteData(path`/groups/${groupId}/messages`, selection, emails)).data;
  },

  async getEmailById(groupId: number, emailId: number): Promise<GroupEmailInfo> {
    return (await ApiClient.getData<GroupEmailInfo>(path`/groups/${groupId}/messages/${emailId}`, null, emails)).data;
  },

  /** Everybody to whom an e-mail can go. */
  async getContactsByGroupId(groupId: number): Promise<{ items: GroupContactInfo[] }> {
    const address = path`/groups/${groupId}/contacts`;
    return bodyOf(await ApiClient.getData<{ items: GroupContactInfo[] } | null>(address, null, emails));
  },
};
