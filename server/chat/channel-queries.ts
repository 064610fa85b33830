import { jsonText } from '@server/core/json-text';
import { type Route, route } from '@server/core/route';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { inChat, ownChannel } from './access';
import { channelFilter, filterChannels } from './channel-filter';
import { refused } from './errors';
import { channelRecord, channelState, isForAll, memberRecord } from './records';
import { channelById, openChannel, type StoredChannel, type StoredMessage } from './stored';
import { follow } from './watching';

const MOST_CHANNELS = 30;
/** A page from further back begins here too. */
const LAST_PAGE_AT = 1000;
const MOST_MESSAGES = 300;
const MOST_MEMBERS = 100;
/** After a query for one channel, the user hears when these many of its members come and go. */
const MOST_PEOPLE_OF_ONE = 10;

const messageLimit = z.int().min(0).max(MOST_MESSAGES).default(25);
const memberPage = { limit: z.int().min(0).max(MOST_MEMBERS).default(MOST_MEMBERS), offset: z.int().min(0).default(0) };
/** Without `state` the answer holds the channel alone. */
const wishes = {
  state: z.boolean().default(false),
  watch: z.boolean().default(false),
  presence: z.boolean().default(false),
};

const channelsQuery = z.strictObject({
  ...wishes,
  filter_conditions: channelFilter,
  limit: z.int().min(1).default(10),
  offset: z.int().min(0).default(0),
  message_limit: messageLimit,
  member_limit: memberPage.limit,
});

const channelQuery = z.strictObject({
  ...wishes,
  messages: z
    .strictObject({ limit: messageLimit, id_lt: z.string().optional(), id_gte: z.string().optional() })
    .prefault({}),
  members: z.strictObject(memberPage).prefault({}),
});

const membersQuery = z.object({
  payload: jsonText(
    z.strictObject({
      type: z.literal('messaging'),
      id: z.string(),
      filter_conditions: z.strictObject({}),
      sort: z.array(z.unknown()).optional(),
      ...memberPage,
    }),
  ),
});

/** A page of messages, oldest first: the newest ones, those before a message, or those from one on. */
function messagePage(
  { messages }: StoredChannel,
  { limit, id_lt, id_gte }: z.infer<typeof channelQuery>['messages'],
): StoredMessage[] {
  const all = messages.filter(isForAll);
  const placeOf = (wanted: string) => {
    const place = all.findIndex(({ id }) => id === wanted);
    if (place < 0) throw refused(4, `The channel has no message ${wanted}.`);
    return place;
  };
  if (id_gte !== undefined) return all.slice(placeOf(id_gte), placeOf(id_gte) + limit);
  const end = id_lt === undefined ? all.length : placeOf(id_lt);
  return all.slice(Math.max(0, end - limit), end);
}

/**
 * The user's own channel. The service makes a missing one, without members, so not even its creator can read it. Here this works
 * for the user's private chats only: otherwise a stranger could become the creator of a chat that others are about to get.
 */
function openOwnChannel(world: World, user: StoredUser, id: string): StoredChannel {
  if (channelById(world, id)) return ownChannel(world, user, id);
  const [, ...people] = /^private-(\d+)-(\d+)$/.exec(id) ?? [];
  if (!people.includes(String(user.id))) throw refused(17, 'The user may not make this channel.');
  return openChannel(world, id, user.id);
}

/** The chat service's routes for reading channels. */
export const channelQueryRoutes: Route[] = [
  route('POST', '/chat-service/channels', { who: inChat, body: channelsQuery, isRead: true }, (call) => {
    const { world, user, body } = call;
    const found = filterChannels(world.chatChannels, body.filter_conditions, user.id);
    const timeOf = ({ messages }: StoredChannel) => messages.findLast(isForAll)?.created_at ?? '';
    const start = Math.min(body.offset, LAST_PAGE_AT);
    const page = found
      .sort((one, other) => timeOf(other).localeCompare(timeOf(one)))
      .slice(start, start + Math.min(body.limit, MOST_CHANNELS));
    follow(call, page, body);
    const members = { limit: body.member_limit, offset: 0 };
    return {
      channels: page.map((channel) =>
        body.state
          ? channelState(world, channel, user.id, {
              messages: messagePage(channel, { limit: body.message_limit }),
              members,
            })
          : { channel: channelRecord(world, channel) },
      ),
    };
  }),

  route('POST', '/chat-service/channels/messaging/:id/query', { who: inChat, body: channelQuery }, (call) => {
    const { world, user, params, body } = call;
    const channel = openOwnChannel(world, user, params.id);
    follow(call, [channel], body, MOST_PEOPLE_OF_ONE);
    if (!body.state) return { channel: channelRecord(world, channel) };
    const messages = messagePage(channel, body.messages);
    return channelState(world, channel, user.id, { messages, members: body.members });
  }),

  route('GET', '/chat-service/members', { who: inChat, query: membersQuery }, ({ world, user, query: { payload } }) => {
    const channel = ownChannel(world, user, payload.id);
    return {
      members: channel.members
        .slice(payload.offset, payload.offset + payload.limit)
        .map(({ userId }) => memberRecord(world, channel, userId)),
    };
  }),
];
