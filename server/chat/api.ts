import { groupMember, self, signedIn, withProfile } from '@server/core/guards';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { type Caller, get, post, type Route, remove } from '@server/core/route';
import { createGroupChat } from '@server/world/chats';
import { userIdsOfGroup } from '@server/world/members';
import { fullName, type StoredUser } from '@server/world/users';
import { newId } from '@server/world/world';
import * as z from 'zod';
import { matchesSearch } from '@/foundation/text/search';
import { checkInvitation, checkRemoval, ownChannel } from './access';
import { addMembers, removeMembers } from './channel-changes';
import { channelById, groupChannelId, openChannel, privateChannelId } from './stored';
import { chatTokenOf } from './tokens';

const users = z.object({ users: z.array(z.number().int()).min(1).max(1000) });

type MembersCall = Pick<Caller, 'world'> & { user: StoredUser; body: z.infer<typeof users> };

function invite({ world, user, body }: MembersCall, channelId: string) {
  const channel = ownChannel(world, user, channelId);
  checkInvitation(world, user, channel, body.users);
  addMembers(world, channel, body.users);
  return { id: channelId };
}

function dismiss({ world, user, body }: MembersCall, channelId: string) {
  const channel = ownChannel(world, user, channelId);
  checkRemoval(world, user, channel, body.users);
  removeMembers(world, channel, body.users);
  return { id: channelId };
}

/** The chat's routes in the REST API: tokens, and who is in which channel. */
export const chatRoutes: Route[] = [
  get('5.2', '/users/#userId/chat', { who: self }, ({ world, user, session }) => chatTokenOf(world, user, session)),

  get(
    '1.1',
    '/users',
    { who: signedIn, query: z.object({ searchString: z.string().default('') }) },
    ({ world, query }) => ({
      items: world.users
        .map((user) => ({ id: user.id, fullName: fullName(user), photo: user.photo }))
        .filter((user) => matchesSearch(user.fullName, query.searchString)),
    }),
  ),

  // Two people always share the same private channel; one who had left it is added again.
  post('5.2', '/users/#userId/channels', { who: self, body: users }, ({ world, user, body }) => {
    const members = [...new Set([user.id, ...body.users])];
    if (members.some((id) => !world.users.some((known) => known.id === id))) throw badInput('Nobody has that id.');
    const [, other = user.id, ...more] = members;
    const id = more.length ? `chat-${newId(world)}` : privateChannelId(user.id, other);
    addMembers(world, openChannel(world, id, user.id), members);
    return id;
  }),

  post('5.2', '/users/#userId/channels/:channelId/members', { who: self, body: users }, (call) =>
    invite(call, call.params.channelId),
  ),
  remove('5.2', '/users/#userId/channels/:channelId/members', { who: self, body: users }, (call) =>
    dismiss(call, call.params.channelId),
  ),
  remove('5.2', '/groups/#groupId/channels/:channelId/members', { who: withProfile, body: users }, (call) => {
    if (call.params.channelId !== groupChannelId(call.params.groupId)) throw notFound();
    return dismiss(call, call.params.channelId);
  }),

  post('5.2', '/groups/#groupId/channels', { who: groupMember }, ({ world, params }) => {
    createGroupChat(world, params.groupId);
    return { id: groupChannelId(params.groupId) };
  }),

  // A chat needs two people: for a group of one the call succeeds, but creates no channel.
  post('5.2', '/groups/#groupId/channels/:channelId/members', { who: groupMember, body: users }, (call) => {
    const { world, user, body, params } = call;
    if (params.channelId !== groupChannelId(params.groupId)) throw notFound();
    if (body.users.some((id) => id !== user.id)) throw forbidden();
    if (userIdsOfGroup(world, params.groupId).size > 1) createGroupChat(world, params.groupId);
    const channel = channelById(world, params.channelId);
    if (channel) addMembers(world, channel, [user.id]);
    return { id: params.channelId };
  }),
];
