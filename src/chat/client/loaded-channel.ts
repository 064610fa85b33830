import type { ChatChannelInfo, ChatMemberInfo, ChatMessageInfo, ChatUserInfo } from '../records';
import type { ChatChannelConfig } from './chat-client';

/** A channel as the local server answers it to one of the members. */
export interface LoadedChannel {
  channel: ChatChannelInfo;
  config: ChatChannelConfig;
  /** The newest ones, oldest first. */
  messages: ChatMessageInfo[];
  has_older: boolean;
  members: ChatMemberInfo[];
  read: { user: ChatUserInfo; last_read: string }[];
  unread_count: number;
  /** When the server looked: events that happened later are not in it. */
  as_of: string;
}
