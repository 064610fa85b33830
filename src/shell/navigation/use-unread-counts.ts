import type { RouteName } from '@/foundation/navigation/routes';
import { useAppSelector } from '@/foundation/store/hooks';

/** The number on each tab that has a badge. */
export function useUnreadCounts(): Partial<Record<RouteName, number>> {
  return {
    Notification: useAppSelector((state) => state.common.userNotificationCount),
    Chat: useAppSelector((state) => state.common.notificationCount),
  };
}
