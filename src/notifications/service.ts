import { ApiClient } from '@/foundation/http/api-client';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import { sendAgain } from '@/foundation/http/send-again';
import type { NotificationPage } from './records';

const version = '5.1';
const PAGE_SIZE = 20;

export const NotificationService = {
  async getNotification(page: number): Promise<NotificationPage> {
    return bodyOf(await ApiClient.getData<NotificationPage>('/notifications', { page, limit: PAGE_SIZE }, { version }));
  },

  /** Marks one notification as read. */
  async checkNotification(id: number): Promise<unknown> {
    return bodyOf(await ApiClient.putData(path`/notifications/${id}`, {}, { version, marksSeen: true }));
  },

  /** The number of the user's unread notifications. */
  async countNotification(): Promise<number> {
    const { data } = await ApiClient.getData<{ unreadCount: number } | null>('/notifications', null, { version });
    return data?.unreadCount ?? 0;
  },

  /** Resolves to undefined when the back end did not confirm it. */
  async markAsAllRead(): Promise<unknown> {
    return (await sendAgain(() => ApiClient.putData('/notifications/checkAll', {}, { version }))).data || undefined;
  },

  /** The same count as `countNotification`, without the first page of the list. Nothing for an empty reply. */
  async getNotificationUnreadCount(userId: number): Promise<number | undefined> {
    const { data } = await ApiClient.getData<unknown>(path`/users/${userId}/notifications/unreadcount`, null, {
      version,
    });
    return typeof data === 'number' ? data : undefined;
  },
};
