import { call, put, select } from 'typed-redux-saga';
import { NAVIGATE_SCREEN_REQUEST, UPDATE_USER_NOTIFICATION_REQUEST } from '@/foundation/common/actions';
import { everyOne } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import { parsePushNotificationData } from '../routing/push-messages';

/**
 * Follows each opened push message at once, also while the previous one is still being marked as read. The badge counts it no
 * longer.
 */
export const navigateScreenFlow = () =>
  everyOne(NAVIGATE_SCREEN_REQUEST, function* ({ notificationData }) {
    yield* call(parsePushNotificationData, notificationData);
    if (yield* select(profileOf)) yield* put(action(UPDATE_USER_NOTIFICATION_REQUEST));
  });
