import { call, put } from 'typed-redux-saga';
import { UPDATE_USER_NOTIFICATION_REQUEST, UPDATE_USER_NOTIFICATION_SUCCESS } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { oneAtATime } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { NotificationService } from '@/notifications/service';

export const getNotificationCount = () =>
  oneAtATime(UPDATE_USER_NOTIFICATION_REQUEST, function* () {
    try {
      const userNotificationCount = yield* call(NotificationService.countNotification);
      yield* put(action(UPDATE_USER_NOTIFICATION_SUCCESS, { userNotificationCount }));
    } catch (error) {
      yield* checkTimeout(error);
    }
  });
