import type {
  ChatAttachmentInfo,
  ChatChannelInfo,
  ChatEventInfo,
  ChatMemberInfo,
  ChatMessageInfo,
  ChatReactionInfo,
  ChatShareMessage,
  ChatUserInfo,
} from '../records';
import { byUser, type FoundChannel } from './channel-record';
import type {
  ServiceAttachment,
  ServiceChannel,
  ServiceChannelState,
  ServiceEvent,
  ServiceMember,
  ServiceMessage,
  ServiceReaction,
  ServiceRead,
  ServiceUser,
} from './service-records';

// Turns the service's records into the app's. They come from years of other apps, so nothing here may throw: what cannot be
// read is left out.

const EPOCH = new Date(0).toISOString();

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);
const numberOf = (value: unknown) =>
  (typeof value === 'number' || (typeof value === 'string' && value.trim())) && Number.isFinite(Number(value))
    ? Number(value)
    : undefined;
const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;
const recordOf = <Value>(value: Value): NonNullable<Value> | undefined => (isRecord(value) ? value : undefined);

/** The entries of a list that can be converted. */
function listOf<Entry, Converted>(
  entries: Entry[] | null | undefined,
  convert: (entry: Entry) => Converted | undefined,
): Converted[] {
  if (!Array.isArray(entries)) return [];
  return entries.filter(isRecord).flatMap((entry) => convert(entry as Entry) ?? []);
}

/** With three decimals each, moments sort as text. The service writes up to nine, which some phones misread. */
export function momentOf(value: unknown): string | undefined {
  const text = textOf(value)?.replace(/\.(\d+)/, (_, decimals: string) => `.${decimals.slice(0, 3).padEnd(3, '0')}`);
  const time = Date.parse(text ?? '');
  return Number.isNaN(time) ? undefined : new Date(time).toISOString();
}

/** `id` is for records that name their user only. */
function userOf(user: ServiceUser | null | undefined, id?: unknown): ChatUserInfo | undefined {
  const known = user?.id ?? id;
  if (known === undefined || known === null || known === '') return undefined;
  return {
    id: String(known),
    name: textOf(user?.name) ?? '',
    image: textOf(user?.image) ?? '',
    online: user?.online === true,
  };
}

const reactionOf = (reaction: ServiceReaction): ChatReactionInfo | undefined => {
  const user = userOf(reaction.user, reaction.user_id);
  const type = textOf(reaction.type);
  if (!user || !type) return undefined;
  return {
    message_id: textOf(reaction.message_id) ?? '',
    type,
    user,
    created_at: momentOf(reaction.created_at) ?? EPOCH,
  };
};

const attachmentOf = (attachment: ServiceAttachment): ChatAttachmentInfo => ({
  type: textOf(attachment.type) ?? '',
  title: textOf(attachment.title),
  text: textOf(attachment.text),
  image_url: textOf(attachment.image_url),
  thumb_url: textOf(attachment.thumb_url),
  asset_url: textOf(attachment.asset_url),
  mime_type: textOf(attachment.mime_type),
  file_size: numberOf(attachment.file_size),
  title_link: textOf(attachment.title_link),
  og_scrape_url: textOf(attachment.og_scrape_url),
  actions: attachment.actions
    ? listOf(attachment.actions, ({ name, value, text, style }) => ({ name, value, text, style }))
    : undefined,
});

const countsOf = (counts: unknown): Record<string, number> =>
  Object.fromEntries(
    Object.entries(recordOf(counts) ?? {}).flatMap(([type, count]) => {
      const number = numberOf(count);
      return number ? [[type, number]] : [];
    }),
  );

/** What a message shows, or a quote of it. */
function contentOf(
  message: ServiceMessage,
): Pick<ChatMessageInfo, 'text' | 'user' | 'attachments' | 'event' | 'group'> {
  return {
    text: textOf(message.text) ?? '',
    user: userOf(message.user) ?? null,
    attachments: listOf(message.attachments, attachmentOf),
    // The cards check what they use of these.
    event: recordOf(message.event) as ChatShareMessage['event'],
    group: recordOf(message.group) as ChatShareMessage['group'],
  };
}

const TYPES: Partial<Record<string, ChatMessageInfo['type']>> = {
  system: 'system',
  error: 'error',
  ephemeral: 'ephemeral',
};

function deletionOf(message: ServiceMessage): string | undefined {
  const deletedAt = momentOf(message.deleted_at);
  if (deletedAt || message.type !== 'deleted') return deletedAt;
  return momentOf(message.updated_at) ?? momentOf(message.created_at) ?? EPOCH;
}

/** Undefined also for a message that belongs to a thread only, since the app shows no threads. */
export function messageOf(message: ServiceMessage | null | undefined, isInEvent = false): ChatMessageInfo | undefined {
  if (!recordOf(message) || !message?.id || message.type === 'reply' || message.parent_id) return undefined;
  const quoted = recordOf(message.quoted_message);
  const deleted_at = deletionOf(message);
  return {
    id: String(message.id),
    type: TYPES[message.type ?? ''] ?? 'regular',
    status: 'received',
    ...contentOf(message),
    ...(deleted_at && { text: '', attachments: [], event: undefined, group: undefined }),
    command: textOf(message.command),
    quoted_message: quoted?.id
      ? { id: String(quoted.id), deleted_at: deletionOf(quoted), ...contentOf(quoted) }
      : undefined,
    mentioned_users: listOf(message.mentioned_users, (user) => userOf(user)),
    created_at: momentOf(message.created_at) ?? EPOCH,
    updated_at: momentOf(message.updated_at),
    deleted_at,
    reply_count: numberOf(message.reply_count),
    latest_reactions: listOf(message.latest_reactions, reactionOf),
    // Those in events are always empty, whatever the user has given.
    own_reactions: isInEvent ? undefined : listOf(message.own_reactions, reactionOf),
    reaction_counts: countsOf(message.reaction_counts),
  };
}

/** Fields that are missing stay out, since an event tells only a part and is merged into what is known. */
function channelInfoOf(channel: ServiceChannel | null | undefined): ChatChannelInfo | undefined {
  const cid = textOf(channel?.cid) ?? (channel?.id && `messaging:${channel.id}`);
  if (!channel || !cid?.startsWith('messaging:')) return undefined;
  const told = {
    name: textOf(channel.name),
    image: textOf(channel.image),
    created_by: channel.created_by?.id ? { id: String(channel.created_by.id) } : undefined,
    member_count: numberOf(channel.member_count),
    last_message_at: momentOf(channel.last_message_at),
  };
  return {
    id: cid.slice('messaging:'.length),
    type: 'messaging',
    cid,
    ...Object.fromEntries(Object.entries(told).filter(([, value]) => value !== undefined)),
  };
}

export function memberOf(member: ServiceMember | null | undefined): ChatMemberInfo | undefined {
  const user = userOf(member?.user, member?.user_id);
  if (!user) return undefined;
  return {
    user,
    role: member?.role === 'owner' ? 'owner' : 'member',
    is_moderator: member?.channel_role === 'channel_moderator',
  };
}

const readOf = ({ user, last_read }: ServiceRead) => {
  const reader = userOf(user);
  return reader && { user: reader, last_read: momentOf(last_read) ?? EPOCH };
};

/** How many of the channel's messages the user has not read. */
export function unreadIn({ read }: ServiceChannelState, userId: string): number {
  const [mine] = listOf(read, (mark) => (String(mark.user?.id) === userId ? mark : undefined));
  return numberOf(mine?.unread_messages) ?? 0;
}

/** `most` is how many messages were asked for: if as many came, there may be more. */
export function channelOf(state: ServiceChannelState | null, userId: string, most: number): FoundChannel | undefined {
  const data = channelInfoOf(state?.channel);
  if (!state || !data) return undefined;
  const { own_capabilities, config } = state.channel ?? {};
  // A long list of members is cut, and may lack the user.
  const members = [...listOf([state.membership], memberOf), ...listOf(state.members, memberOf)];
  return {
    data,
    config: {
      reactions: config?.reactions !== false,
      replies: config?.replies === true,
      commands: listOf(config?.commands, ({ name, args, description }) =>
        textOf(name) ? { name, args: textOf(args) ?? '', description: textOf(description) ?? '' } : undefined,
      ),
      capabilities: Array.isArray(own_capabilities) ? own_capabilities : undefined,
    },
    messages: listOf(state.messages, (message) => messageOf(message)),
    hasOlder: (state.messages?.length ?? 0) >= most,
    members: byUser(members),
    read: byUser(listOf(state.read, readOf)),
    unread: unreadIn(state, userId),
  };
}

const EVENTS: Partial<Record<string, ChatEventInfo['type']>> = {
  'message.new': 'message.new',
  'message.updated': 'message.updated',
  'message.deleted': 'message.deleted',
  'message.read': 'message.read',
  'notification.message_new': 'notification.message_new',
  // The user has read the channel, perhaps on another device.
  'notification.mark_read': 'message.read',
  'notification.added_to_channel': 'notification.added_to_channel',
  'notification.removed_from_channel': 'notification.removed_from_channel',
  'notification.channel_deleted': 'notification.removed_from_channel',
  'channel.deleted': 'notification.removed_from_channel',
  'channel.truncated': 'channel.truncated',
  'channel.updated': 'channel.updated',
  'reaction.new': 'reaction.new',
  'reaction.updated': 'reaction.new',
  'reaction.deleted': 'reaction.deleted',
  'member.added': 'member.added',
  'member.updated': 'channel.updated',
  'member.removed': 'member.removed',
  'typing.start': 'typing.start',
  'typing.stop': 'typing.stop',
  'user.presence.changed': 'user.presence.changed',
  'user.updated': 'user.presence.changed',
};

function cidOf({ cid, channel_id, channel_type, channel }: ServiceEvent): string | undefined {
  return textOf(cid) ?? (channel_id ? `${channel_type ?? 'messaging'}:${channel_id}` : textOf(channel?.cid));
}

/** Undefined for what the app does not act on. */
export function eventOf(event: ServiceEvent, me: ChatUserInfo): ChatEventInfo | undefined {
  const type = EVENTS[event.type];
  const cid = cidOf(event);
  const message = messageOf(event.message, true);
  if (!type || (cid && !cid.startsWith('messaging:')) || (event.message && !message)) return undefined;
  const created_at = momentOf(event.created_at) ?? new Date().toISOString();
  return {
    type,
    cid,
    created_at,
    channel: channelInfoOf(event.channel),
    user: event.type === 'notification.mark_read' ? me : userOf(event.user),
    message,
    isErased: event.hard_delete === true,
    reaction: event.reaction ? reactionOf({ ...event.reaction, user: event.reaction.user ?? event.user }) : undefined,
    member: memberOf(event.member),
    last_read: type === 'message.read' ? created_at : undefined,
    total_unread_count: numberOf(event.total_unread_count) ?? numberOf(event.unread_count),
  };
}
