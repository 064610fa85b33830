import { delay, put, select } from 'typed-redux-saga';
import {
  HIDE_NOTIFICATION,
  type InAppNoticeInfo,
  SHOW_NOTIFICATION,
  TRIGGER_NOTIFICATION,
  UPDATE_USER_NOTIFICATION_SUCCESS,
} from '@/foundation/common/actions';
import { newestWins } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';

const NOTICE_STAYS_MS = 7000;
const NOT_COUNTED = '0';

function* showNotification({ data }: { data: InAppNoticeInfo }) {
  yield* put(action(SHOW_NOTIFICATION, { data }));
  if (data.notificationCode !== NOT_COUNTED) {
    const unread = yield* select((state: RootState) => state.common.userNotificationCount);
    yield* put(action(UPDATE_USER_NOTIFICATION_SUCCESS, { userNotificationCount: unread + 1 }));
  }
  yield* delay(data.notiDelayTime || NOTICE_STAYS_MS);
  yield* put(action(HIDE_NOTIFICATION));
}

export const handleNotifications = () => newestWins(TRIGGER_NOTIFICATION, showNotification);
