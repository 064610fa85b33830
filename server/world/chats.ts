import { randomBytes } from 'node:crypto';
import { addMembers, removeMembers } from '@server/chat/news';
import { usersOfGroup } from '@server/chat/records';
import { channelById, groupChannelId, openChannel } from '@server/chat/stored';
import { firstChats } from './first-chats';
import type { Parts, World } from './world';

export const chatParts: Parts = {
  chatChannels: firstChats,
  chatSecret: () => randomBytes(32).toString('base64url'),
  chatDevices: () => [],
  chatMutes: () => [],
};

/** Gives a group its chat, with everybody in it who has an account. A group that has one keeps it. */
export function createGroupChat(world: World, groupId: number): void {
  const group = world.groups.find(({ id }) => id === groupId);
  const id = groupChannelId(groupId);
  if (!group || channelById(world, id)) return;
  group.channelId = id;
  addMembers(world, openChannel(world, id, group.representativeId), [...usersOfGroup(world, groupId)]);
}

/** Takes a new member of the group into its chat, if it has one. */
export function joinGroupChat(world: World, groupId: number, userId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (channel) addMembers(world, channel, [userId]);
}

/** To be called when a membership has ended. Who still belongs to the group, such as for another child, stays in its chat. */
export function leaveGroupChat(world: World, groupId: number, userId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (channel && !usersOfGroup(world, groupId).has(userId)) removeMembers(world, channel, [userId]);
}

/** To be called when a group is deleted. */
export function deleteGroupChat(world: World, groupId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (!channel) return;
  removeMembers(
    world,
    channel,
    channel.members.map(({ userId }) => userId),
  );
  world.chatChannels = world.chatChannels.filter((other) => other !== channel);
}
