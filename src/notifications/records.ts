import type { PagedList } from '@/foundation/http/paged-list';

/** A short message to the user about a group, an event, a post or somebody's payment. */
export interface NotificationInfo {
  id: number;
  /** Text in braces is shown in bold. */
  message?: string | null;
  /** UTC, without a zone mark. */
  createdOn: string;
  /** The user has read it. */
  isChecked: boolean;
  /** An image address. */
  userPhoto?: string;
  /** A path inside the app, such as "/events/12". Without it, `notificationCode` and `metaData` decide what opens. */
  linkUrl?: string;
  notificationCode: number;
  /** The group, event or other thing that it is about. */
  notificationTargetId: number;
  /** May also arrive as a JSON string. */
  metaData?: NotificationMetaInfo;
}

type Id = number | string;

/** What a notification or a push message tells about its target. */
export interface NotificationMetaInfo {
  /** A path inside the app; it decides where the notification leads, whatever its code. */
  url?: string;
  groupId?: Id;
  discussionId?: Id;
  eventId?: Id;
  /** The member of the user's family for whom the event is opened. */
  memberId?: Id;
  postId?: Id;
  boardId?: Id;
  commentId?: Id;
}

export interface NotificationPage extends PagedList<NotificationInfo> {
  /** In all pages together. */
  unreadCount?: number | null;
}
