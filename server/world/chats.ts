import { channelById, chatTime, groupChannelId } from '@server/chat/stored';
import { firstChats } from './first-chats';
import { membersOf } from './members';
import type { Parts, World } from './world';

export const chatParts: Parts = {
  chatChannels: firstChats,
  chatTokens: () => [],
  chatDevices: () => [],
  chatMutes: () => [],
};

/** Gives a group its chat, with everybody in it who has an account. A group that has one keeps it. */
export function createGroupChat(world: World, groupId: number): void {
  const group = world.groups.find(({ id }) => id === groupId);
  const id = groupChannelId(groupId);
  if (!group || channelById(world, id)) return;
  group.channelId = id;
  world.chatChannels.push({ id, name: '', image: '', createdBy: group.representativeId, members: [], messages: [] });
  for (const userId of usersOf(world, groupId)) joinGroupChat(world, groupId, userId);
}

/** Takes a new member of the group into its chat, if it has one. */
export function joinGroupChat(world: World, groupId: number, userId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (!channel || channel.members.some((member) => member.userId === userId)) return;
  channel.members.push({ userId, readUntil: chatTime() });
}

/** To be called when a membership has ended. Who still belongs to the group, such as for another child, stays in its chat. */
export function leaveGroupChat(world: World, groupId: number, userId: number): void {
  const channel = channelById(world, groupChannelId(groupId));
  if (!channel || usersOf(world, groupId).has(userId)) return;
  channel.members = channel.members.filter((member) => member.userId !== userId);
}

/** To be called when a group is deleted. */
export function deleteGroupChat(world: World, groupId: number): void {
  world.chatChannels = world.chatChannels.filter(({ id }) => id !== groupChannelId(groupId));
}

/** The users who belong to a group, in person or for a child. */
const usersOf = (world: World, groupId: number) =>
  new Set(membersOf(world, groupId).flatMap(({ userId }) => userId ?? []));
