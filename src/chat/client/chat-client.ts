import type {
  ChatAttachmentInfo,
  ChatChannelInfo,
  ChatCommandInfo,
  ChatEventInfo,
  ChatMemberInfo,
  ChatMessageInfo,
  ChatShareMessage,
  ChatUserInfo,
} from '../records';

/**
 * All that the app knows of the chat service. `local-client.ts` beside it speaks with the local server; another service needs a
 * client of its own behind these two interfaces, made in `ChatApiService.connectToChatServer`.
 *
 * The client keeps itself connected. What it holds of a channel follows the events by itself, the user's own acts included, so
 * a screen only shows `state` and calls.
 */
export interface ChatClient {
  readonly user: ConnectedChatUser;
  /** The same as `user.id`. */
  readonly userID: string;
  /** False while the connection is down. It comes back by itself, and "connection.recovered" tells so. */
  readonly isOnline: boolean;

  /** Of the channels that the user belongs to those that fit, in the order asked for. */
  queryChannels(
    filter: ChatChannelFilter,
    sort?: ChatChannelSort,
    options?: ChatChannelOptions,
  ): Promise<ChatChannel[]>;
  /** The handle of a channel: one for all who ask. It is empty until the channel was queried or watched. */
  channel(type: 'messaging', id: string): ChatChannel;

  /** Hears every event until the answered function is called. */
  on(handler: (event: ChatEventInfo) => void): () => void;

  /** Answers the message as deleted; nothing for an unsent one, which is simply dropped. */
  deleteMessage(messageId: string): Promise<ChatMessageInfo | undefined>;
  flagMessage(messageId: string): Promise<void>;
  /** That user's messages no longer count as unread. */
  muteUser(userId: string): Promise<void>;

  /** From now on push messages for the user reach this device. */
  addDevice(token: string, provider: 'firebase', userId: string): Promise<void>;
  /** Rejects with "error code 16" in its text when the service does not know the device. */
  removeDevice(token: string, userId: string): Promise<void>;

  /** Closes the connection; the client does not reconnect. */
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
  /** At least one of these users, by id as text, is a member. */
  members?: { $in: string[] };
}

/** The latest activity first; it is also the order of a query without one. */
export interface ChatChannelSort {
  last_message_at?: -1;
}

export interface ChatChannelOptions {
  limit?: number;
  offset?: number;
  /** Accepted for services that need them: here a queried channel is always loaded and live. */
  state?: boolean;
  watch?: boolean;
}

export interface ChatChannel {
  readonly type: 'messaging';
  readonly id: string;
  /** "messaging:" and the id. */
  readonly cid: string;
  /** A new record after every change, as `state` is. */
  readonly data: ChatChannelInfo;
  readonly state: ChatChannelState;
  readonly config: ChatChannelConfig;

  /** Called after every change of `data`, `state` or the unread count. The answered function ends it. */
  subscribe(listener: () => void): () => void;

  /** Loads the channel; from then on it is live. */
  watch(): Promise<void>;
  /** Adds the messages before the oldest one that is loaded. */
  loadOlder(): Promise<void>;
  /** The user's unread messages in this channel. */
  countUnread(): number;
  markRead(): Promise<void>;

  /**
   * Shows the message at once, as "sending", and completes when the service has it. When that fails it stays, as "failed": given
   * to this function again it is sent anew, and `deleteMessage` drops it.
   */
  sendMessage(message: ChatMessageDraft): Promise<void>;
  /** Stores a picked file: what comes back goes into a message's `attachments`. */
  upload(file: PickedChatFile): Promise<ChatAttachmentInfo>;
  /** Presses a button of an attachment: takes its `name` and `value`. Answers the changed message, or nothing when it is gone. */
  sendAction(messageId: string, action: Record<string, string>): Promise<ChatMessageInfo | undefined>;
  /** Shown at once, and taken back when it fails. */
  sendReaction(messageId: string, type: string): Promise<void>;
  deleteReaction(messageId: string, type: string): Promise<void>;
  /** To be called whenever the user types: the others then see it for a moment. */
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
  /** By user id, as the two below. */
  members: Record<string, ChatMemberInfo>;
  /** Until when each member has read. */
  read: Record<string, { user: ChatUserInfo; last_read: string }>;
  /** Who else is typing just now. */
  typing: Record<string, { user: ChatUserInfo }>;
}

export interface ChatChannelConfig {
  reactions: boolean;
  replies: boolean;
  /** What a message may begin with, behind a "/". */
  commands: ChatCommandInfo[];
}

export interface ChatMessageDraft extends ChatShareMessage {
  /** Only of a message that could not be sent. */
  id?: string;
  attachments?: ChatAttachmentInfo[];
  /** The message that this one answers. */
  quoted_message?: ChatMessageInfo['quoted_message'];
}

export interface PickedChatFile {
  /** Its local address. */
  path: string;
  mime: string;
  name?: string;
}
