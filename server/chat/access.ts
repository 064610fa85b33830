import { badInput, forbidden, notFound } from '@server/core/refusal';
import type { Guard } from '@server/core/route';
import { adminIdsOfGroup, userIdsOfGroup } from '@server/world/members';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import { channelById, groupOfChannel, isMemberOf, type StoredChannel, type StoredMessage } from './stored';
import { userOf } from './tokens';

/** The channel with this id. Refuses everybody but its members. */
export function ownChannel(world: World, user: StoredUser, id: string): StoredChannel {
  const channel = channelById(world, id);
  if (!channel) throw notFound();
  if (!isMemberOf(channel, user.id)) throw forbidden();
  return channel;
}

interface FoundMessage {
  channel: StoredChannel;
  message: StoredMessage;
}

/** A message in one of the user's own channels. */
export function ownMessage(world: World, user: StoredUser, messageId: string): FoundMessage {
  for (const channel of world.chatChannels) {
    const message = isMemberOf(channel, user.id) && channel.messages.find(({ id }) => id === messageId);
    if (message && (message.type !== 'ephemeral' || message.userId === user.id)) return { channel, message };
  }
  throw notFound();
}

/** Somebody with a token for the chat service. */
export const inChat: Guard<{ user: StoredUser }> = ({ world, request: { url, headers } }) => ({
  user: userOf(world, {
    key: new URL(url).searchParams.get('api_key'),
    type: headers.get('Stream-Auth-Type'),
    token: headers.get('Authorization'),
  }),
});

/** A member of the channel that the path names. */
export const inChannel: Guard<{ user: StoredUser; channel: StoredChannel }, { id: string }> = (caller) => {
  const { user } = inChat(caller);
  return { user, channel: ownChannel(caller.world, user, caller.params.id) };
};

/** Somebody who can read the message that the path names. */
export const readsMessage: Guard<{ user: StoredUser } & FoundMessage, { id: string }> = (caller) => {
  const { user } = inChat(caller);
  return { user, ...ownMessage(caller.world, user, caller.params.id) };
};

// The back end's own rules. Those of the chat service are in `capabilities.ts`.

const isPrivate = ({ id }: StoredChannel) => id.startsWith('private-');

/**
 * Refuses a user who may neither invite nor remove others. In a group's chat its admins may, in a private one nobody, and in
 * any other the creator or, once the creator has left, the member who has been in it longest.
 */
function checkAdmin(world: World, user: StoredUser, channel: StoredChannel): void {
  const group = groupOfChannel(world, channel);
  const mayInvite = group
    ? adminIdsOfGroup(world, group.id).has(user.id)
    : !isPrivate(channel) && channel.members[0]?.userId === user.id;
  if (!mayInvite) throw forbidden();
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
