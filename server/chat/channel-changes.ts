import type { World } from '@server/world/world';
import type { ChatEventInfo } from '@/chat/records';
import { sendToUser } from './connections';
import { channelRecord, chatUser, memberRecords, messageRecord, totalUnread, unreadIn } from './records';
import { chatTime, isMemberOf, type StoredChannel, type StoredMessage } from './stored';

/** Changes to a channel, each with the live event that its members get. */

const cidOf = ({ id }: StoredChannel) => `messaging:${id}`;

/** Sends an event to every member. It is built for each, since unread counts and own reactions differ. */
export function broadcast(world: World, channel: StoredChannel, makeEvent: (readerId: number) => ChatEventInfo): void {
  const common = { cid: cidOf(channel), created_at: chatTime() };
  for (const { userId } of channel.members) sendToUser(world, userId, () => ({ ...common, ...makeEvent(userId) }));
}

const counts = (world: World, channel: StoredChannel, userId: number) => ({
  unread_count: unreadIn(world, channel, userId),
  total_unread_count: totalUnread(world, userId),
});

/** After a change of a channel's name or picture. */
export function broadcastChannel(world: World, channel: StoredChannel): void {
  const changed = channelRecord(world, channel);
  broadcast(world, channel, () => ({ type: 'channel.updated', channel: changed }));
}

export function broadcastMessage(
  world: World,
  channel: StoredChannel,
  message: StoredMessage,
  type: 'message.new' | 'message.updated' | 'message.deleted',
): void {
  broadcast(world, channel, (readerId) => ({
    type,
    channel: channelRecord(world, channel),
    user: chatUser(world, message.userId),
    message: messageRecord(world, channel, message, readerId),
    ...counts(world, channel, readerId),
  }));
}

/** Adds a user's message or a system message to a channel. */
export function postMessage(
  world: World,
  channel: StoredChannel,
  written: Pick<StoredMessage, 'id' | 'type' | 'userId' | 'text'> & Partial<StoredMessage>,
): StoredMessage {
  const message: StoredMessage = {
    attachments: [],
    reactions: [],
    flaggedBy: [],
    ...written,
    created_at: chatTime(),
  };
  channel.messages.push(message);
  if (message.type !== 'ephemeral') {
    noteRead(channel, message.userId);
    broadcastMessage(world, channel, message, 'message.new');
  }
  return message;
}

const noteRead = (channel: StoredChannel, userId: number) => {
  for (const member of channel.members) if (member.userId === userId) member.readUntil = chatTime();
};

export function markRead(world: World, channel: StoredChannel, userId: number): void {
  noteRead(channel, userId);
  broadcast(world, channel, (readerId) => ({
    type: 'message.read',
    user: chatUser(world, userId),
    last_read: channel.members.find((member) => member.userId === userId)?.readUntil,
    ...(readerId === userId && counts(world, channel, userId)),
  }));
}

/** A new member can read the earlier messages, but none of them counts as unread. */
export function addMembers(world: World, channel: StoredChannel, userIds: number[]): void {
  for (const userId of userIds) {
    if (isMemberOf(channel, userId)) continue;
    channel.members.push({ userId, readUntil: chatTime() });
    const record = channelRecord(world, channel);
    broadcast(world, channel, (readerId) => ({
      type: readerId === userId ? 'notification.added_to_channel' : 'member.added',
      channel: record,
      member: memberRecords(world, channel).at(-1),
    }));
  }
}

export function removeMembers(world: World, channel: StoredChannel, userIds: number[]): void {
  for (const userId of userIds) {
    if (!isMemberOf(channel, userId)) continue;
    channel.members = channel.members.filter((member) => member.userId !== userId);
    const event = { channel: channelRecord(world, channel), user: chatUser(world, userId) };
    sendToUser(world, userId, () => ({
      type: 'notification.removed_from_channel',
      cid: cidOf(channel),
      ...event,
      total_unread_count: totalUnread(world, userId),
    }));
    broadcast(world, channel, () => ({ type: 'member.removed', ...event }));
  }
}

/** Tells everybody who shares a channel with a user that this user went online or offline. */
export function broadcastPresence(world: World, userId: number): void {
  const others = new Set(
    world.chatChannels
      .filter((channel) => isMemberOf(channel, userId))
      .flatMap(({ members }) => members.map((member) => member.userId)),
  );
  others.delete(userId);
  for (const other of others)
    sendToUser(world, other, () => ({ type: 'user.presence.changed', user: chatUser(world, userId) }));
}
