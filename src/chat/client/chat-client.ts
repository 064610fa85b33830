import type {
  ChatAttachmentInfo,
  ChatChannelInfo,
  ChatCommandInfo,
  ChatEventInfo,
  ChatMemberInfo,
  ChatMessageInfo,
  ChatShareMessage,
  ChatUpload,
  ChatUserInfo,
} from '../records';
import type { UnsentStore } from './unsent-store';

/**
 * All that screens and flows know of the chat service. `ChatApiService.connectToChatServer` makes the client.
 *
 * The client reconnects by itself and applies all events to its channels, including those caused by the user. So a
 * screen only renders `state` and calls the methods.
 */
export interface ChatClient {
  readonly user: ConnectedChatUser;
  /** The same as `user.id`. */
  readonly userID: string;
  /** False while the connection is down. The client reconnects by itself and then emits "connection.recovered". */
  readonly isOnline: boolean;
  /** The drafts, the files that go out with them, and the messages that the service does not have yet. */
  readonly unsent: UnsentStore;
  /** Goes on with the messages and uploads that were on their way when the app was closed. */
  resume(): void;

  /** The user's channels that match the filter, in the given order. All that are found are live. */
  queryChannels(
    filter: ChatChannelFilter,
    sort?: ChatChannelSort,
    options?: ChatChannelOptions,
  ): Promise<ChatChannel[]>;
  /** Returns the same object for every call with this id. It is empty until the channel has been queried or watched. */
  channel(type: 'messaging', id: string): ChatChannel;

  /** Subscribes to all events. Returns the function that unsubscribes. */
  on(handler: (event: ChatEventInfo) => void): () => void;

  /** Resolves to the deleted message, or to undefined for an unsent message, which is only removed locally. */
  deleteMessage(messageId: string): Promise<ChatMessageInfo | undefined>;
  flagMessage(messageId: string): Promise<void>;
  /** That user's messages no longer count as unread. */
  muteUser(userId: string): Promise<void>;

  /** From now on push messages for the user reach this device. */
  addDevice(token: string, provider: 'firebase', userId: string): Promise<void>;
  /** Rejects with "error code 16" in its text when the service does not know the device. */
  removeDevice(token: string, userId: string): Promise<void>;

  /** Closes the connection; the client does not reconnect. `removeDevice` still works. */
  disconnect(): void;
}

export interface ConnectedChatUser extends ChatUserInfo {
  /** "admin" for somebody who may do everything everywhere. */
  role: string;
  /** Unread messages in all channels. */
  total_unread_count: number;
}

export interface ChatChannelFilter {
  id?: string;
  type?: 'messaging';
  /** The user's own id as text. The service finds nobody else's channels. */
  members?: { $in: string[] };
}

/** The latest activity first; it is also the order of a query without one. */
export interface ChatChannelSort {
  last_message_at?: -1;
}

export interface ChatChannelOptions {
  /** 30 without it. A large one reads them all, which takes a call for each 30. */
  limit?: number;
  offset?: number;
  /** Always so: what is found is loaded and watched. */
  state?: boolean;
  watch?: boolean;
}

export interface ChatChannel {
  readonly type: 'messaging';
  readonly id: string;
  /** "messaging:" and the id. */
  readonly cid: string;
  /** Immutable, like `state`: every change replaces the object. */
  readonly data: ChatChannelInfo;
  readonly state: ChatChannelState;
  readonly config: ChatChannelConfig;

  /**
   * The listener runs after every change of `data`, `state` or the unread count. Returns the function that
   * unsubscribes.
   */
  subscribe(listener: () => void): () => void;

  /** Loads the channel; from then on it is live. */
  watch(): Promise<void>;
  /** Adds the messages before the oldest one that is loaded. */
  loadOlder(): Promise<void>;
  /**
   * For a screen that shows the messages: until it calls the returned function, an outage takes none of them away, and nobody
   * who has scrolled up loses their place.
   */
  keepPlace(): () => void;
  /** The user's unread messages in this channel. */
  countUnread(): number;
  markRead(): Promise<void>;

  /**
   * Adds the message at once with the status "sending", and resolves when the service has it. It goes out when its
   * files are uploaded. On failure it stays in the list as "failed": pass it here again to retry, or remove it with
   * `deleteMessage`.
   */
  sendMessage(message: ChatMessageDraft): Promise<void>;
  /** Uploads a file of the draft or of an unsent message, where its state and result are then found. */
  upload(upload: ChatUpload): Promise<ChatAttachmentInfo>;
  /**
   * Submits an attachment's button as `{ [name]: value }`. Resolves to the updated message, or to undefined if it was
   * removed.
   */
  sendAction(messageId: string, action: Record<string, string>): Promise<ChatMessageInfo | undefined>;
  /** Optimistic: rolled back if the request fails. */
  sendReaction(messageId: string, type: string): Promise<void>;
  deleteReaction(messageId: string, type: string): Promise<void>;
  /** Call it whenever the user types; the others then see the typing indicator. */
  keystroke(): void;

  /** Changes name and picture, and tells the members so in a system message. */
  update(data: { name: string; image: string }, message: { text: string }): Promise<void>;
  /** The members as the service knows them now. */
  queryMembers(): Promise<ChatMemberInfo[]>;
  /** Takes user ids as text. */
  addMembers(userIds: string[]): Promise<void>;
  removeMembers(userIds: string[]): Promise<void>;
}

export interface ChatChannelState {
  /** Oldest first. */
  messages: ChatMessageInfo[];
  /** There are messages before the first of these. */
  hasOlder: boolean;
  /** Keyed by user id, as are `read` and `typing`. */
  members: Record<string, ChatMemberInfo>;
  /** Until when each member has read. */
  read: Record<string, { user: ChatUserInfo; last_read: string }>;
  /** Who else is typing just now. */
  typing: Record<string, { user: ChatUserInfo }>;
  /** The user is no longer a member. */
  isRemoved: boolean;
}

export interface ChatChannelConfig {
  reactions: boolean;
  replies: boolean;
  /** The slash commands that a message may start with. */
  commands: ChatCommandInfo[];
  /** What the service lets the user do there, such as "delete-any-message". Undefined where it doesn't tell. */
  capabilities?: string[];
}

export interface ChatMessageDraft extends ChatShareMessage {
  /** Set only when retrying a failed message. */
  id?: string;
  attachments?: ChatAttachmentInfo[];
  /** Files that may still be on their way. They take the place of `attachments`. */
  uploads?: ChatUpload[];
  /** The message that this one answers. */
  quoted_message?: ChatMessageInfo['quoted_message'];
}
