import { call, put, select } from 'typed-redux-saga';
import { updateDeviceToken } from '@/foundation/common/actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import { checkIfDeviceTokenExpired, saveDeviceTokenExpiredDate } from '@/foundation/storage/push-device';
import { orElse } from '@/foundation/storage/quietly';
import { setBadge } from '@/notifications/badge';
import { NotificationService } from '@/notifications/service';
import { pushMessages } from '@/platform/push-messages';
import { profileOf } from '@/user/selectors';
import { UserService } from '@/user/service';
import { askForPushOnce } from '@/user/shared/push/permission';
import { thisDevice } from '@/user/this-device';
import { GetNotiSetting, REGISTER_NOTIFICATIONS } from '../../actions';

/** Lets the back end send push messages to this phone, and shows on the app's icon how many notifications are unread. */
export const registerNotifications = () => oneAtATime(REGISTER_NOTIFICATIONS, register);

function* register() {
  const profile = yield* select(profileOf);
  if (!profile) return;
  yield* registerDevice(profile.id);
  const unread = yield* call(() => orElse(NotificationService.getNotificationUnreadCount(profile.id), 0));
  yield* call(setBadge, unread ?? 0);
}

function* registerDevice(userId: number) {
  try {
    // Go on whatever the answer: the device has a token even without the permission.
    yield* call(askForPushOnce);
    const token = yield* call(pushMessages.getToken);
    if (!token) return;
    yield* put(updateDeviceToken(token));
    if (yield* call(checkIfDeviceTokenExpired, userId, token)) {
      yield* call(UserService.putUsersDevice, userId, thisDevice(token));
      yield* call(saveDeviceTokenExpiredDate, userId, token);
    }
    // The banner that offers to turn push on depends on it.
    yield* put(GetNotiSetting(token));
  } catch (failure) {
    noteFailure(failure);
  }
}
