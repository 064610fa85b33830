import type { World } from '@server/world/world';
import type { ChatMessageInfo } from '@/chat/records';
import type { ChatSettings } from './settings';

/** The members' names, pictures and presence are added when a channel is sent. */
export interface StoredChannel {
  id: string;
  /** Set by an admin. When it is empty, a group's channel has the group's name, any other its members' names. */
  name: string;
  image: string;
  /** A user id. */
  createdBy: number;
  /** In the order in which they came. */
  members: StoredChatMember[];
  /** Oldest first. */
  messages: StoredMessage[];
}

interface StoredChatMember {
  userId: number;
  readUntil: string;
}

export interface StoredMessage
  extends Pick<
    ChatMessageInfo,
    'id' | 'text' | 'command' | 'attachments' | 'event' | 'group' | 'created_at' | 'deleted_at'
  > {
  /** An "ephemeral" message is the preview of a slash command, visible to its author only. */
  type: 'regular' | 'system' | 'ephemeral';
  userId: number;
  /** The message that this one answers. */
  quotedId?: string;
  reactions: { type: string; userId: number; created_at: string }[];
  flaggedBy: number[];
}

declare module '@server/world/world' {
  interface World {
    chatChannels: StoredChannel[];
    /** Signs the tokens with which people connect to the chat. */
    chatSecret: string;
    chatSettings: ChatSettings;
    /** How people named themselves when they last connected. Those who never have are known by their profile. */
    chatPeople: { userId: number; name?: string; image?: string | null }[];
    /** Devices that get push messages about chats. */
    chatDevices: { token: string; userId: number }[];
    chatMutes: { userId: number; mutedId: number }[];
  }
}

export const groupChannelId = (groupId: number) => `group-${groupId}`;

/** The chat of two users has one id, whoever begins it. */
export const privateChannelId = (one: number, other: number) =>
  `private-${Math.min(one, other)}-${Math.max(one, other)}`;

export const channelById = (world: World, id: string): StoredChannel | undefined =>
  world.chatChannels.find((channel) => channel.id === id);

/** The channel with this id; it is made when there is none. */
export function openChannel(world: World, id: string, createdBy: number): StoredChannel {
  const known = channelById(world, id);
  if (known) return known;
  const channel: StoredChannel = { id, name: '', image: '', createdBy, members: [], messages: [] };
  world.chatChannels.push(channel);
  return channel;
}

export const isMemberOf = (channel: StoredChannel, userId: number): boolean =>
  channel.members.some((member) => member.userId === userId);

/** The group whose chat this is. */
export const groupOfChannel = (world: World, { id }: StoredChannel) =>
  world.groups.find((group) => group.channelId === id);
