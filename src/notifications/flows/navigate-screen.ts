import { call, put, select } from 'typed-redux-saga';
import { NAVIGATE_SCREEN_REQUEST, UPDATE_USER_NOTIFICATION_REQUEST } from '@/foundation/common/actions';
import { inOrder } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import { parsePushNotificationData } from '../routing/push-messages';

/**
 * Queues opened push messages, so that none is lost while the previous one is being marked as read. The badge counts it no
 * longer.
 */
export const navigateScreenFlow = () =>
  inOrder(NAVIGATE_SCREEN_REQUEST, function* ({ notificationData }) {
    yield* call(parsePushNotificationData, notificationData);
    if (yield* select(profileOf)) yield* put(action(UPDATE_USER_NOTIFICATION_REQUEST));
  });
