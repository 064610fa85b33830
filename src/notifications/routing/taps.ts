import { open, openInTab } from '@/foundation/navigation/on-top';
import { navigate } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import type { NotificationInfo } from '../records';
import { type Openers, openTarget, readDetails } from './targets';

const openers: Openers = {
  // The group's home comes first, so that Back leads from the members to their group.
  openMembers: (id) => {
    openInTab('MyGroups', 'GroupHome', { groupId: id });
    openInTab('MyGroups', 'ManageGroupMembers', { currentGroup: { id } });
  },
  openPost: (post) => open('PostDetail', post),
};

/** Opens the screen that a tapped notification is about. Never rejects. */
export async function parseNotificationData(notification: NotificationInfo): Promise<void> {
  try {
    // An expired token counts as signed in: the next request refreshes it.
    if (!(await getCachedAuthTokenAsync())) return navigate('SignIn');
    openTarget(notification, readDetails(notification.metaData), openers);
  } catch (error) {
    // Malformed metadata opens nothing.
    noteFailure(error);
  }
}
