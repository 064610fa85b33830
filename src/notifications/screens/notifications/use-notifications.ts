import { useEffect, useEffectEvent, useRef } from 'react';
import {
  type InAppNoticeInfo,
  TRIGGER_NOTIFICATION,
  UPDATE_USER_NOTIFICATION_SUCCESS,
} from '@/foundation/common/actions';
import { SessionEnded } from '@/foundation/http/session';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { setBadge } from '../../badge';
import type { NotificationInfo } from '../../records';
import { parseDeepLinkingURL } from '../../routing/app-links';
import { parseNotificationData } from '../../routing/taps';
import { NotificationService } from '../../service';

const ALL = 'all';

const marked = (isChecked: boolean, ids: Set<number>) => (notifications: NotificationInfo[]) =>
  notifications.map((one) => (ids.has(one.id) ? { ...one, isChecked } : one));

/**
 * The user's notifications, with handlers to open them and mark them as read. The unread count is kept in the store,
 * for the tab's badge.
 */
export function useNotifications() {
  const dispatch = useAppDispatch();
  const unreadCount = useAppSelector((state) => state.common.userNotificationCount);
  /** What the list last set the unread count to. */
  const ownCount = useRef(0);
  const setUnreadCount = (count: number) => {
    ownCount.current = Math.max(0, count);
    dispatch(action(UPDATE_USER_NOTIFICATION_SUCCESS, { userNotificationCount: ownCount.current }));
  };
  /** Ends when the back end knows all that the user has marked as read. A count from before that would be too high. */
  const marking = useRef<Promise<unknown>>(Promise.resolve());
  const mark = <Answer>(ids: Set<number>, write: Promise<Answer>) => {
    marking.current = Promise.allSettled([marking.current, write]);
    list.change(marked(true, ids), write);
    return write;
  };
  const notify = (message: string) => {
    const data: InAppNoticeInfo = { message, notificationCode: '0' };
    dispatch(action(TRIGGER_NOTIFICATION, { data }));
  };

  const list = usePagedList(
    ALL,
    async (_all, next) => {
      await marking.current;
      const before = marking.current;
      const page = await NotificationService.getNotification(next?.page ?? 1);
      const isCurrent = marking.current === before;
      if (isCurrent && typeof page.unreadCount === 'number') setUnreadCount(page.unreadCount);
      return page;
    },
    byId,
  );

  // A higher count comes from a notice that has just arrived, and that the list lacks.
  const readNews = useEffectEvent(() => {
    if (list.phase === 'ready' && unreadCount > ownCount.current) void list.refresh();
  });
  useEffect(() => {
    if (unreadCount > 0) readNews();
  }, [unreadCount]);

  const open = (notification: NotificationInfo) => {
    if (!notification.isChecked) setUnreadCount(unreadCount - 1);
    mark(new Set([notification.id]), NotificationService.checkNotification(notification.id)).catch(noteFailure);
    if (notification.linkUrl) parseDeepLinkingURL(notification.linkUrl);
    else void parseNotificationData(notification);
  };

  const markAllRead = async () => {
    if (!list.items.length) return;
    const unread = new Set(list.items.filter(({ isChecked }) => !isChecked).map(({ id }) => id));
    try {
      const isConfirmed = await mark(unread, NotificationService.markAsAllRead());
      if (isConfirmed) notify('All notifications are marked as read.');
      setUnreadCount(0);
      setBadge(0);
    } catch (error) {
      noteFailure(error);
      if (error instanceof SessionEnded) return;
      notify('The request cannot be completed at this time. Please try again later');
      list.change(marked(false, unread));
      void list.refresh();
    }
  };

  return { list, open, markAllRead };
}
