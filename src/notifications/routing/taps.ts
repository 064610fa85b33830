import { jumpTo, navigate } from '@/foundation/navigation/service';
import { getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import type { NotificationInfo } from '../records';
import { openTarget, readDetails } from './targets';

const ways: Parameters<typeof openTarget>[2] = {
  // The list of members shows the group that was opened last.
  openMembers: (id) => {
    jumpTo('MyGroups', 'GroupHome', { groupId: id });
    jumpTo('MyGroups', 'ManageGroupMembers', { currentGroup: { id } });
  },
  openPost: (post) => navigate('PostDetail', post),
};

/** Opens the screen that a tapped notification is about. Never rejects. */
export async function parseNotificationData(notification: NotificationInfo): Promise<void> {
  try {
    // An expired token will do: the first call refreshes it.
    if (!(await getCachedAuthTokenAsync())) return navigate('SignIn');
    openTarget(notification, readDetails(notification.metaData), ways);
  } catch {
    // Details that cannot be read lead nowhere.
  }
}
