import type { ChatChannelInfo, ChatMemberInfo, ChatMessageInfo, ChatUserInfo } from '../records';
import type { ChatChannelConfig } from './chat-client';

/** The local server's response for one channel. */
export interface LoadedChannel {
  channel: ChatChannelInfo;
  config: ChatChannelConfig;
  /** The newest ones, oldest first. */
  messages: ChatMessageInfo[];
  has_older: boolean;
  members: ChatMemberInfo[];
  read: { user: ChatUserInfo; last_read: string }[];
  unread_count: number;
}
