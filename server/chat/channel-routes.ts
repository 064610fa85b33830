import { type Route, route } from '@server/core/route';
import * as z from 'zod';
import { checkAdmin, checkInvitation, checkRemoval, inChat, ownChannel } from './access';
import { addMembers, broadcast, broadcastChannel, markRead, postMessage, removeMembers } from './channel-changes';
import { chatUser, lastMessageAt, loadedChannel, memberRecords } from './records';
import { chatTime, isMemberOf } from './stored';

const CHANNELS = '/chat-service/channels';
const CHANNEL = `${CHANNELS}/:id` as const;

const channelQuery = z.object({
  id: z.string().optional(),
  type: z.literal('messaging').optional(),
  members: z.array(z.coerce.number()).optional(),
  limit: z.coerce.number().int().min(0).default(30),
  offset: z.coerce.number().int().min(0).default(0),
});

const people = z.object({ users: z.array(z.coerce.number().int()).min(1).max(1000) });

/** The chat service's routes for channels. They take the chat token, not the access token. */
export const channelRoutes: Route[] = [
  route('GET', CHANNELS, { who: inChat, query: channelQuery }, ({ world, user, query }) => {
    const { id, members, limit, offset } = query;
    return world.chatChannels
      .filter((channel) => isMemberOf(channel, user.id))
      .filter((channel) => id === undefined || channel.id === id)
      .filter((channel) => !members || members.some((member) => isMemberOf(channel, member)))
      .sort((one, other) => (lastMessageAt(other) ?? '').localeCompare(lastMessageAt(one) ?? ''))
      .slice(offset, offset + limit)
      .map((channel) => loadedChannel(world, channel, user.id));
  }),

  route(
    'GET',
    CHANNEL,
    { who: inChat, query: z.object({ from: z.string().optional() }) },
    ({ world, user, params, query }) => loadedChannel(world, ownChannel(world, user, params.id), user.id, query.from),
  ),

  route(
    'PUT',
    CHANNEL,
    { who: inChat, body: z.object({ name: z.string().max(200), image: z.string().max(2000), text: z.string() }) },
    ({ world, user, params, body: { text, ...data } }) => {
      const channel = ownChannel(world, user, params.id);
      checkAdmin(world, user, channel);
      Object.assign(channel, data);
      broadcastChannel(world, channel);
      if (text)
        postMessage(world, channel, { id: `${channel.id}-${chatTime()}`, type: 'system', userId: user.id, text });
    },
  ),

  route('GET', `${CHANNEL}/members`, { who: inChat }, ({ world, user, params }) =>
    memberRecords(world, ownChannel(world, user, params.id)),
  ),
  route('POST', `${CHANNEL}/members`, { who: inChat, body: people }, ({ world, user, params, body }) => {
    const channel = ownChannel(world, user, params.id);
    checkInvitation(world, user, channel, body.users);
    addMembers(world, channel, body.users);
  }),
  route('DELETE', `${CHANNEL}/members`, { who: inChat, body: people }, ({ world, user, params, body }) => {
    const channel = ownChannel(world, user, params.id);
    checkRemoval(world, user, channel, body.users);
    removeMembers(world, channel, body.users);
  }),

  route('POST', `${CHANNEL}/read`, { who: inChat }, ({ world, user, params }) =>
    markRead(world, ownChannel(world, user, params.id), user.id),
  ),
  route('POST', `${CHANNEL}/typing`, { who: inChat }, ({ world, user, params }) =>
    broadcast(world, ownChannel(world, user, params.id), () => ({
      type: 'typing.start',
      user: chatUser(world, user.id),
    })),
  ),
];
