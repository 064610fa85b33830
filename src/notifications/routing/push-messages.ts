import type { PushMessageData } from '@/foundation/common/actions';
import { open, openInTab } from '@/foundation/navigation/on-top';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { redirectRouteText, setRedirectRoute } from '@/foundation/storage/redirect-route';
import { getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { NotificationService } from '../service';
import { readId, withId } from './ids';
import { hasLink, type Openers, openTarget, readDetails } from './targets';

/** Notification codes whose event is opened for a signed-out user after they sign in. */
const EVENT_CODES = [3110, 3120, 3130, 3140, 3160, 3170, 3180, 3190];

function openEventAfterSignIn(eventId: unknown, memberId?: unknown): void {
  withId(eventId, (id) => {
    const eventInfo = { id, memberId: readId(memberId) };
    void quietly(setRedirectRoute(redirectRouteText('EventPage', { eventInfo })));
  });
}

/** Stores an event path to be opened after sign-in. Other paths are ignored. */
function parseDeepLinkingURLUnAuthorized(path: string): void {
  const [, word, eventId] = path.split('/');
  if (word === 'events') openEventAfterSignIn(eventId);
}

const openers: Openers = {
  // The group's home comes first, so that Back leads from the members to their group.
  openMembers: (id) => {
    open('GroupHome', { groupId: id });
    open('ManageGroupMembers', { currentGroup: { id } });
  },
  openPost: (post) => openInTab('Notification', 'PostDetail', post),
};

/**
 * Opens the screen that a push message is about and marks its notification as read. A signed-out user is led to the sign-in.
 * Never rejects.
 */
export async function parsePushNotificationData(message?: PushMessageData): Promise<void> {
  const id = readId(message?.id);
  const report = () => ErrorReporter.captureMessage(`Missing notification id - ${message?.notificationCode ?? ''}`);
  try {
    const isSignedIn = Boolean(await getCachedAuthTokenAsync());
    if (!message) return report();
    const details = readDetails(message.metaData);
    if (isSignedIn) {
      openTarget(message, details, openers);
      if (id) await NotificationService.checkNotification(id);
      else report();
    } else {
      if (hasLink(details)) parseDeepLinkingURLUnAuthorized(details.url);
      else if (EVENT_CODES.includes(Number(message.notificationCode)))
        openEventAfterSignIn(details?.eventId, details?.memberId);
      open('SignIn');
    }
  } catch (error) {
    noteFailure(error);
    if (!id) report();
  }
}
