import { NAVIGATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { inOrder } from '@/foundation/flows/waiting';
import { parsePushNotificationData } from '../routing/push-messages';

/** Serves every opened push message, also one that arrives while the one before is still being marked as read. */
export const navigateScreenFlow = () =>
  inOrder(NAVIGATE_SCREEN_REQUEST, ({ notificationData }) => parsePushNotificationData(notificationData));
