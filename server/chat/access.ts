import { badInput, forbidden, notFound, unauthorized } from '@server/core/refusal';
import type { Guard } from '@server/core/route';
import { userIdsOfGroup } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import { adminsOfChannel, groupOfChannel, isPrivate } from './records';
import { channelById, isMemberOf, type StoredChannel } from './stored';
import { userOfChatToken } from './tokens';

/** Somebody whom the back end has given a token for the chat. */
export const inChat: Guard<{ user: StoredUser }> = ({ world, request }) => {
  const token = request.headers.get('Authorization')?.replace(/^Bearer /, '');
  const user = token && userOfChatToken(world, token);
  if (!user) throw unauthorized();
  return { user };
};

/** The channel with this id. Refuses everybody but its members. */
export function ownChannel(world: World, user: StoredUser, id: string): StoredChannel {
  const channel = channelById(world, id);
  if (!channel) throw notFound();
  if (!isMemberOf(channel, user.id)) throw forbidden();
  return channel;
}

export function checkAdmin(world: World, user: StoredUser, channel: StoredChannel): void {
  if (!adminsOfChannel(world, channel).has(user.id)) throw forbidden();
}

/** Only admins invite, and only members of a group can be invited to its chat. */
export function checkInvitation(world: World, user: StoredUser, channel: StoredChannel, userIds: number[]): void {
  if (isPrivate(channel)) throw badInput('A private chat stays between two.');
  checkAdmin(world, user, channel);
  const group = groupOfChannel(world, channel);
  const mayCome = group ? userIdsOfGroup(world, group.id) : new Set(world.users.map(({ id }) => id));
  if (!userIds.every((id) => mayCome.has(id))) throw badInput('Not everybody there may be in this chat.');
}

/** Everybody may leave; only admins remove others. */
export function checkRemoval(world: World, user: StoredUser, channel: StoredChannel, userIds: number[]): void {
  if (userIds.every((id) => id === user.id)) return;
  checkAdmin(world, user, channel);
}
