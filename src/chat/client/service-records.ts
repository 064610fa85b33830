/**
 * The chat service's own records, as they travel. Years of old chats lie there, so nearly every field can be missing or null,
 * and unknown types can come. The app's records are in `../records.ts`.
 */

type Maybe<Value> = Value | null | undefined;

export interface ServiceUser {
  id: string;
  name?: Maybe<string>;
  image?: Maybe<string>;
  role?: Maybe<string>;
  online?: Maybe<boolean>;
  last_active?: Maybe<string>;
}

/** The connected user, in the first message of the socket. */
export interface ServiceOwnUser extends ServiceUser {
  /** Unread messages in all channels. */
  total_unread_count?: Maybe<number>;
  unread_channels?: Maybe<number>;
  mutes?: Maybe<{ target?: Maybe<ServiceUser> }[]>;
}

export interface ServiceChannel {
  id: string;
  type: string;
  cid: string;
  name?: Maybe<string>;
  image?: Maybe<string>;
  created_by?: Maybe<ServiceUser>;
  member_count?: Maybe<number>;
  last_message_at?: Maybe<string>;
  frozen?: Maybe<boolean>;
  /** Missing in the events about a channel. */
  own_capabilities?: Maybe<string[]>;
  config?: Maybe<{
    reactions?: Maybe<boolean>;
    replies?: Maybe<boolean>;
    max_message_length?: Maybe<number>;
    commands?: Maybe<{ name: string; args?: Maybe<string>; description?: Maybe<string> }[]>;
  }>;
}

export interface ServiceMember {
  user_id?: Maybe<string>;
  user?: Maybe<ServiceUser>;
  channel_role?: Maybe<string>;
  /** Of older channels: "owner" for the creator. */
  role?: Maybe<string>;
}

export interface ServiceRead {
  user?: Maybe<ServiceUser>;
  last_read?: Maybe<string>;
  /** The channel's own count; events hold the total instead. */
  unread_messages?: Maybe<number>;
}

export interface ServiceReaction {
  message_id?: Maybe<string>;
  type?: Maybe<string>;
  user_id?: Maybe<string>;
  user?: Maybe<ServiceUser>;
  created_at?: Maybe<string>;
}

export interface ServiceAttachment {
  type?: Maybe<string>;
  title?: Maybe<string>;
  text?: Maybe<string>;
  image_url?: Maybe<string>;
  thumb_url?: Maybe<string>;
  asset_url?: Maybe<string>;
  title_link?: Maybe<string>;
  og_scrape_url?: Maybe<string>;
  /** What the sender has written. */
  mime_type?: Maybe<string>;
  file_size?: Maybe<number | string>;
  actions?: Maybe<{ name: string; value: string; text: string; style?: string }[]>;
}

export interface ServiceMessage {
  id: string;
  /** "regular", "system", "deleted", "error", "ephemeral" or "reply". */
  type?: Maybe<string>;
  text?: Maybe<string>;
  user?: Maybe<ServiceUser>;
  command?: Maybe<string>;
  attachments?: Maybe<ServiceAttachment[]>;
  quoted_message_id?: Maybe<string>;
  quoted_message?: Maybe<ServiceMessage>;
  /** Of a "reply": the message whose thread it belongs to. */
  parent_id?: Maybe<string>;
  mentioned_users?: Maybe<ServiceUser[]>;
  created_at?: Maybe<string>;
  updated_at?: Maybe<string>;
  deleted_at?: Maybe<string>;
  reply_count?: Maybe<number>;
  /** The ten latest. */
  latest_reactions?: Maybe<ServiceReaction[]>;
  /** Always empty in events. */
  own_reactions?: Maybe<ServiceReaction[]>;
  reaction_counts?: Maybe<Record<string, number>>;
  /** Fields of our own: what is shared. */
  event?: unknown;
  group?: unknown;
}

/** One channel in an answer. */
export interface ServiceChannelState {
  channel?: Maybe<ServiceChannel>;
  /** Oldest first. */
  messages?: Maybe<ServiceMessage[]>;
  members?: Maybe<ServiceMember[]>;
  read?: Maybe<ServiceRead[]>;
  membership?: Maybe<ServiceMember>;
  watcher_count?: Maybe<number>;
}

export interface ServiceEvent {
  type: string;
  created_at?: Maybe<string>;
  cid?: Maybe<string>;
  channel_id?: Maybe<string>;
  channel_type?: Maybe<string>;
  channel?: Maybe<ServiceChannel>;
  user?: Maybe<ServiceUser>;
  message?: Maybe<ServiceMessage>;
  /** The message is gone altogether, not only emptied. */
  hard_delete?: Maybe<boolean>;
  reaction?: Maybe<ServiceReaction>;
  member?: Maybe<ServiceMember>;
  last_read_message_id?: Maybe<string>;
  /** The user's unread messages in all channels, as is `total_unread_count`. */
  unread_count?: Maybe<number>;
  total_unread_count?: Maybe<number>;
  unread_channels?: Maybe<number>;
  /** In the first message of the socket, and when the user has muted somebody. */
  me?: Maybe<ServiceOwnUser>;
}

/** The first message of the socket. The later ones of its type lack `me`. */
export interface ServiceWelcome extends ServiceEvent {
  type: 'health.check';
  connection_id: string;
}

/** What a refused call answers. Before its first event the socket sends the same as `error`. */
export interface ServiceError {
  code: number;
  message: string;
  StatusCode: number;
  duration?: string;
  more_info?: string;
  details?: unknown;
}
