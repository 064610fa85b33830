import { type ComponentType, type Context, createContext, type ReactNode, useContext } from 'react';
import type { ChatChannel, ChatChannelState, ChatClient } from '../client/chat-client';
import type { Alignment, GroupStyle } from '../components/alignment';
import type { ChatEventInfo, ChatMessageInfo } from '../records';

/** All that is known of the open channel. It changes with every event. */
export interface ChannelContextValue extends ChatChannelState {
  client: ChatClient;
  channel: ChatChannel;
  online: boolean;
  /** The members who joined or left while the channel was open, keyed by the id of the newest message at that time. */
  eventHistory: Record<string, ChatEventInfo[]>;
  /** `markRead` and `loadMore` never reject. */
  markRead: () => Promise<void>;
  loadMore: () => Promise<void>;
  /** The last `loadMore` has failed. */
  loadMoreFailed: boolean;
  retrySendMessage: (message: ChatMessageInfo) => void;
  editing: ChatMessageInfo | false;
  setEditingState: (message: ChatMessageInfo) => void;
  clearEditingState: () => void;
  /** The message that the user is answering. */
  quotedMessage: ChatMessageInfo | undefined;
  clearQuotedMessage: () => void;
}

export interface MessageProps {
  message: ChatMessageInfo;
  alignment: Alignment;
  /** Its place in a run of messages by one author. */
  groupStyle: GroupStyle;
  /** Somebody else has read it. */
  readBy: boolean;
  /** In a channel of two nobody needs the other's name. */
  showsAuthor: boolean;
  /** Replaces the message's default content. */
  content?: ReactNode;
}

export type MessageAction = 'quotedReply' | 'copyMessage' | 'deleteMessage';

/** What the overlay offers for a message, in this order. */
export type MessageActions = (about: { message: ChatMessageInfo; isMyMessage: boolean }) => MessageAction[];

/** The views of the kit that a screen may replace. */
export interface ChannelViews {
  MessageSimple: ComponentType<MessageProps>;
  MessageAvatar: ComponentType<Pick<MessageProps, 'message'>>;
  /** Beside the time of the user's own messages. */
  MessageStatus: ComponentType<Pick<MessageProps, 'message' | 'readBy'>>;
  /** Floats over the list, with the date of the message at its upper edge. */
  DateHeader: ComponentType<{ date: string }>;
}

/** Stable while the channel is open, so that a message re-renders only when it changes itself. */
export interface MessagesContextValue extends ChannelViews, Pick<ChannelContextValue, 'channel' | 'retrySendMessage'> {
  openOverlay: (message: ChatMessageInfo) => void;
}

export const KitChannelContext = createContext<ChannelContextValue | undefined>(undefined);
export const MessagesContext = createContext<MessagesContextValue | undefined>(undefined);

export function useProvided<Value>(context: Context<Value | undefined>, provider: string): Value {
  const value = useContext(context);
  if (!value) throw new Error(`This component must be rendered inside <${provider}>.`);
  return value;
}

export const useChannelContext = () => useProvided(KitChannelContext, 'Channel');
export const useMessagesContext = () => useProvided(MessagesContext, 'Channel');
