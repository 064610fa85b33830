import { type ComponentType, type Context, createContext, type ReactNode, useContext } from 'react';
import type { ChatChannel, ChatChannelState, ChatClient } from '../client/chat-client';
import type { Alignment, GroupStyle } from '../components/alignment';
import type { ChatEventInfo, ChatMessageInfo } from '../records';
import { useChannelState } from './use-channel-state';

/** The open channel and what can be done in it. */
export interface CurrentChannel {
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

/** The open channel together with its state, which changes with every event. */
export type ChannelContextValue = CurrentChannel & ChatChannelState;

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
export interface MessagesContextValue extends ChannelViews, Pick<CurrentChannel, 'channel' | 'retrySendMessage'> {
  openOverlay: (message: ChatMessageInfo) => void;
}

/**
 * Holds nothing that changes with every event: React looks through all messages for users of a context that has changed.
 */
export const CurrentChannelContext = createContext<CurrentChannel | undefined>(undefined);
export const MessagesContext = createContext<MessagesContextValue | undefined>(undefined);

export function useProvided<Value>(context: Context<Value | undefined>, provider: string): Value {
  const value = useContext(context);
  if (!value) throw new Error(`This component must be rendered inside <${provider}>.`);
  return value;
}

export const useCurrentChannel = () => useProvided(CurrentChannelContext, 'Channel');
/** Re-renders with every event of the channel. */
export function useChannelContext(): ChannelContextValue {
  const current = useCurrentChannel();
  return { ...current, ...useChannelState(current.channel, ({ state }) => state) };
}
export const useMessagesContext = () => useProvided(MessagesContext, 'Channel');
