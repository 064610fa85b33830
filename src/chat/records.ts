import type { EventInfo } from '@/events/records';
import type { GroupInfo } from '@/groups/records';
import type { FileState } from './file-state';

// These records keep the chat service's snake_case names. A chat user's id is the profile's id as a string.

export interface ChatUserInfo {
  id: string;
  name: string;
  /** An image address. */
  image: string;
  online?: boolean;
}

export interface ChatMemberInfo {
  user: ChatUserInfo;
  /** The owner made the channel or has taken it over. Owner and admins may delete others' messages and remove members. */
  role?: 'owner' | 'admin' | 'member';
  is_moderator?: boolean;
}

/** A channel's own data, as the chat service keeps it. */
export interface ChatChannelInfo {
  /** "group-7", "private-3-12" (the smaller user id first), or any other text for a channel that users made. */
  id: string;
  type: 'messaging';
  /** Type and id, joined by a colon. */
  cid: string;
  /** Empty or absent for a channel that is named after its members. */
  name?: string;
  /** An image address. */
  image?: string;
  created_by?: { id: string };
  member_count?: number;
  last_message_at?: string;
}

/** What travels of a shared event. More would not fit into a message. */
export interface SharedEvent extends Pick<EventInfo, 'id' | 'title' | 'photo'> {
  schedule?: Pick<EventInfo['schedule'], 'onStart' | 'onEnd' | 'timeZone'>;
  group?: Pick<EventInfo['group'], 'id' | 'name' | 'slug'>;
}

export type SharedGroup = Pick<GroupInfo, 'id' | 'name' | 'photo' | 'slug'>;

/** What is sent to share an event or a group in a channel; the text is its web link. */
export interface ChatShareMessage {
  text: string;
  event?: { eventInfo: SharedEvent };
  group?: { groupInfo: SharedGroup };
}

export interface ChatMessageInfo extends ChatShareMessage {
  id: string;
  type: 'regular' | 'system' | 'error' | 'ephemeral';
  status?: 'sending' | 'received' | 'failed';
  /** The author. The service has messages without one. */
  user?: ChatUserInfo | null;
  /** The files of an unsent message, uploaded or not. `attachments` shows the same ones. */
  uploads?: ChatUpload[];
  /** The word of a command such as "/giphy". */
  command?: string;
  attachments: ChatAttachmentInfo[];
  /** The message that this one answers. */
  quoted_message?: Pick<ChatMessageInfo, 'id' | 'text' | 'user' | 'attachments' | 'event' | 'group' | 'deleted_at'>;
  mentioned_users?: ChatUserInfo[];
  created_at: string;
  updated_at?: string;
  /** When it reached the device, if the client reports that. */
  received_at?: string;
  deleted_at?: string;
  reply_count?: number;
  latest_reactions?: ChatReactionInfo[];
  /** The signed-in user's reactions. */
  own_reactions?: ChatReactionInfo[];
  /** By type. */
  reaction_counts?: Record<string, number>;
}

export interface ChatReactionInfo {
  message_id: string;
  type: string;
  user: ChatUserInfo;
  created_at: string;
}

export interface ChatAttachmentInfo {
  /** "image", "file", "giphy", "video" and others. */
  type: string;
  id?: string;
  /** For a file, its name. */
  title?: string;
  text?: string;
  image_url?: string;
  thumb_url?: string;
  /** The address of a file or video. */
  asset_url?: string;
  mime_type?: string;
  file_size?: number;
  /** The page that a link leads to. */
  title_link?: string;
  og_scrape_url?: string;
  actions?: { name: string; value: string; text: string; style?: string }[];
}

export interface PickedChatFile {
  /** Its local address. */
  path: string;
  mime: string;
  name?: string;
  /** In bytes, if it is known. */
  size?: number;
}

/** A file that goes out with an unsent message. It is uploaded as soon as it is picked. */
export interface ChatUpload {
  id: string;
  kind: 'image' | 'file';
  file: PickedChatFile;
  state: (typeof FileState)[keyof typeof FileState];
  /** Once it is uploaded. */
  attachment?: ChatAttachmentInfo;
  /** The service keeps the attachment's address for two weeks. */
  uploadedAt?: number;
}

/** A half-written message. */
export interface ChatDraft {
  text: string;
  uploads: ChatUpload[];
  /** The message that it answers. */
  quoted?: ChatMessageInfo;
}

/** A slash command, such as "giphy". */
export interface ChatCommandInfo {
  name: string;
  /** A hint at the command's arguments. */
  args: string;
  description: string;
}

/** An event from the chat service. Which fields are set depends on its type. */
export interface ChatEventInfo {
  type:
    | 'message.new'
    | 'message.read'
    | 'message.updated'
    | 'message.deleted'
    | 'reaction.new'
    | 'reaction.deleted'
    /** The same as "message.new", for a channel that the client has not loaded. */
    | 'notification.message_new'
    | 'notification.added_to_channel'
    | 'notification.removed_from_channel'
    | 'channel.updated'
    /** All its messages are gone. */
    | 'channel.truncated'
    | 'member.added'
    | 'member.removed'
    | 'typing.start'
    | 'typing.stop'
    | 'user.presence.changed'
    | 'connection.lost'
    | 'connection.recovered'
    /** The service has refused a new token too, and the client stops reconnecting. */
    | 'connection.refused';
  cid?: string;
  created_at?: string;
  channel?: ChatChannelInfo;
  user?: ChatUserInfo;
  message?: ChatMessageInfo;
  /** A deleted message leaves nothing behind. */
  isErased?: boolean;
  reaction?: ChatReactionInfo;
  member?: ChatMemberInfo;
  /** Until when `user` has read. */
  last_read?: string;
  /** The connected user's unread messages in all channels. */
  total_unread_count?: number;
}

/** Somebody whom a search among all users has found. */
export interface FoundUser {
  id: number;
  fullName: string;
  /** An image address. */
  photo: string | null;
}
