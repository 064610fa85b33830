import { ApiClient } from '@/foundation/http/api-client';

const version = '5.1';

export const NotificationService = {
  /** The number of the user's unread notifications. */
  async countNotification(): Promise<number> {
    const { data } = await ApiClient.getData<{ unreadCount: number } | null>('/notifications', null, { version });
    return data?.unreadCount ?? 0;
  },
};
