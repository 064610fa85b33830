import { NAVIGATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { inOrder } from '@/foundation/flows/waiting';
import { parsePushNotificationData } from '../routing/push-messages';

/** Queues opened push messages, so that none is lost while the previous one is being marked as read. */
export const navigateScreenFlow = () =>
  inOrder(NAVIGATE_SCREEN_REQUEST, ({ notificationData }) => parsePushNotificationData(notificationData));
