import { open, openInTab } from '@/foundation/navigation/on-top';
import type { Routes } from '@/foundation/navigation/routes';
import type { NotificationMetaInfo } from '../records';
import { parseDeepLinkingURL } from './app-links';
import { readId, withId } from './ids';

/** A notification from the list, or a push message (whose values are all strings). */
interface CodedNotification {
  notificationCode?: number | string;
  notificationTargetId?: number | string;
}

/** The two screens that a push message opens differently from a tap in the list. */
export interface Openers {
  openMembers: (groupId: number) => void;
  openPost: (post: Routes['PostDetail']) => void;
}

type Row<About> = [codes: number[], open: (about: About, openers: Openers) => void];

const openEvent = (eventId: unknown, memberId?: unknown) =>
  withId(eventId, (id) => open('EventPage', { eventInfo: { id, memberId: readId(memberId) } }));

/** Clears `productId`: an already open screen keeps the params that are not passed, and would show its old product. */
const openTransactions = (eventId: number) => open('EventTransactions', { eventId, productId: undefined });

const withPost = ({ boardId, postId }: NotificationMetaInfo, open: Openers['openPost']) =>
  withId(boardId, (boardId) => withId(postId, (postId) => open({ boardId, postId })));

// `ENotificationCode` names the codes whose meaning the app knows. Of the others it knows only what they open.

/** Codes that lead to a fixed page, or to the notification's target. */
const byTarget: Row<unknown>[] = [
  [[1110], () => open('EditProfile')],
  [[1560, 1570], () => open('PayoutAccount')],
  [[1610, 1710, 1810], (target) => withId(target, (groupId) => open('GroupHome', { groupId }))],
  [[2110, 2210], () => open('InBox')],
  [[3140], (target) => openEvent(target)],
];

/** Codes that open nothing without the notification's details. */
const byDetails: Row<NotificationMetaInfo>[] = [
  [
    [1120, 1130, 1140, 3210, 3220, 3230, 3240],
    (about) =>
      withId(about.groupId, (id) =>
        withId(about.discussionId, (discussionId) => open('Discussion', { groupInfo: { id }, discussionId })),
      ),
  ],
  [
    [1150, 1160, 1210, 1220, 1230, 1240, 1260, 1510, 3110, 3120, 3130, 3160, 3170, 3180, 3190],
    (about) => openEvent(about.eventId, about.memberId),
  ],
  [
    [1270, 1330, 1410, 3150],
    (about) => withId(about.groupId, (groupId) => openInTab('MyGroups', 'GroupHome', { groupId })),
  ],
  [[1310], (about, { openMembers }) => withId(about.groupId, openMembers)],
  [[1320], (about) => withId(about.groupId, (groupId) => open('JoinRequests', { groupId }))],
  [[1520, 1540], (about) => withId(about.eventId, openTransactions)],
  [[1530], () => open('TransactionHistory', { chosen: 'paid' })],
  [[1550], () => open('PayoutAccount')],
  [[4110, 4120, 4140], (about, { openPost }) => withPost(about, openPost)],
  [
    [4130, 4150],
    (about, { openPost }) => withPost(about, (post) => openPost({ ...post, commentId: readId(about.commentId) })),
  ],
];

/** The metadata arrives as an object or as a JSON string. Throws on malformed JSON. */
export function readDetails(details: unknown): NotificationMetaInfo | undefined {
  const record = typeof details === 'string' && details ? JSON.parse(details) : details;
  return record !== null && typeof record === 'object' ? record : undefined;
}

export const hasLink = (details?: NotificationMetaInfo): details is { url: string } =>
  typeof details?.url === 'string' && details.url !== '';

/**
 * Opens the screen that a notification is about: by the link in its details, else by its code. For a signed-out user
 * `push-messages.ts` does it after the sign-in, but only for events.
 */
export function openTarget(
  notification: CodedNotification,
  details: NotificationMetaInfo | undefined,
  openers: Openers,
) {
  if (hasLink(details)) return parseDeepLinkingURL(details.url);
  const code = Number(notification.notificationCode);
  const row = <About>(rows: Row<About>[]) => rows.find(([codes]) => codes.includes(code))?.[1];
  row(byTarget)?.(notification.notificationTargetId, openers);
  if (details) row(byDetails)?.(details, openers);
}
