import type { ComponentType, ReactNode } from 'react';
import type { GestureResponderEvent } from 'react-native';
import type { ChatChannel, ChatClient } from '../client/chat-client';
import type { Alignment, GroupStyle } from '../components/alignment';
import type { AttachmentProps } from '../components/attachments/Attachment';
import type { ActionHandler } from '../components/attachments/AttachmentActions';
import type { Emoji } from '../components/reactions/emoji';
import type { ChatMessageInfo, ChatUserInfo } from '../records';
import type { MessageActionName } from './message-rules';

/** What the list hands to every message alike. */
export interface SharedMessageProps {
  client: Pick<ChatClient, 'user' | 'userID' | 'deleteMessage' | 'flagMessage' | 'muteUser'>;
  channel: Pick<
    ChatChannel,
    'cid' | 'data' | 'state' | 'config' | 'countUnread' | 'sendAction' | 'sendReaction' | 'deleteReaction'
  >;
  /** The layout. */
  Message?: ComponentType<LayoutProps>;
  Attachment?: ComponentType<AttachmentProps>;
  messageActions?: MessageActionName[] | false;
  emojiData?: Emoji[];
  editing?: ChatMessageInfo | false;
  threadList?: boolean;
  dismissKeyboardOnMessageTouch?: boolean;
  onMessageTouch?: (touch: GestureResponderEvent, message: ChatMessageInfo) => void;
  setEditingState?: (message: ChatMessageInfo) => void;
  /** The channel updates its own messages. These two callbacks are for a parent that keeps a separate list. */
  updateMessage?: (message: ChatMessageInfo) => void;
  removeMessage?: (message: ChatMessageInfo) => void;
  retrySendMessage?: (message: ChatMessageInfo) => void;
  openThread?: (message: ChatMessageInfo) => void;
  onThreadSelect?: (message: ChatMessageInfo) => void;
}

export interface MessageProps extends SharedMessageProps {
  message: ChatMessageInfo;
  groupStyles?: GroupStyle[];
  readBy?: ChatUserInfo[];
  lastReceivedId?: string;
}

/** What a layout gets: the message with its rights and operations. */
export interface LayoutProps extends Omit<MessageProps, 'onMessageTouch' | 'openThread' | 'Message'> {
  /** For a layout that draws further messages inside its own. */
  Message: ComponentType<MessageProps>;
  groupStyles: GroupStyle[];
  messageActions: MessageActionName[] | false;
  actionsEnabled: boolean;
  /** Both are on unless they are false. */
  reactionsEnabled?: boolean;
  repliesEnabled?: boolean;
  isMyMessage: (message: ChatMessageInfo) => boolean;
  isAdmin: () => boolean;
  canEditMessage: () => boolean;
  canDeleteMessage: () => boolean;
  getTotalReactionCount: () => number | undefined;
  handleEdit: () => void;
  handleDelete: () => void;
  handleFlag: (touch?: GestureResponderEvent) => void;
  handleMute: (touch?: GestureResponderEvent) => void;
  handleReaction: (type: string, touch?: GestureResponderEvent) => void;
  handleAction: ActionHandler;
  handleRetry: (message: ChatMessageInfo) => void;
  onMessageTouch: (touch: GestureResponderEvent) => void;
  openThread?: () => void;
  forceAlign?: Alignment | false;
  readOnly?: boolean;
  MessageText?: ComponentType<MessageTextProps & { renderText: (message: ChatMessageInfo) => ReactNode }>;
  MessageFooter?: ComponentType<LayoutProps>;
}

export interface MessageTextProps
  extends Pick<LayoutProps, 'message'>,
    Partial<
      Pick<LayoutProps, 'groupStyles' | 'isMyMessage' | 'MessageText' | 'Message' | 'openThread' | 'handleReaction'>
    > {
  /** The message has failed. Only a `MessageText` makes use of it. */
  disabled?: boolean;
}
