import { randomBytes } from 'node:crypto';
import { addMembers, broadcastChannel, deleteChannel, removeMembers } from '@server/chat/channel-changes';
import { channelById, groupChannelId, openChannel } from '@server/chat/stored';
import { groupById } from './groups';
import { userIdsOfGroup } from './members';
import { sampleChats } from './sample-chats';
import type { Seed, World } from './world';

export const chatSeed: Seed = {
  chatChannels: sampleChats,
  chatSecret: () => randomBytes(32).toString('base64url'),
  chatSettings: () => ({}),
  chatPeople: () => [],
  chatDevices: () => [],
  chatMutes: () => [],
};

/** Gives a group its chat, with everybody in it who has an account. A group that has one keeps it. */
export function createGroupChat(world: World, groupId: number): void {
  const group = groupById(world, groupId);
  const id = groupChannelId(groupId);
  if (!group || channelById(world, id)) return;
  group.channelId = id;
  addMembers(world, openChannel(world, id, group.representativeId), [...userIdsOfGroup(world, groupId)]);
}

/** To be called when a group has changed: its chat shows the group's name and picture. */
export function updateGroupChat(world: World, groupId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (channel) broadcastChannel(world, channel);
}

/** Takes a new member of the group into its chat, if it has one. */
export function joinGroupChat(world: World, groupId: number, userId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (channel) addMembers(world, channel, [userId]);
}

/**
 * To be called when a membership has ended. A user who still has a member in the group, such as a child, stays in its
 * chat.
 */
export function leaveGroupChat(world: World, groupId: number, userId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (channel && !userIdsOfGroup(world, groupId).has(userId)) removeMembers(world, channel, [userId]);
}

/** To be called when a group is deleted. */
export function deleteGroupChat(world: World, groupId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (channel) deleteChannel(world, channel);
}
