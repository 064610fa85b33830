/*
 * Serves the calls that change a chat channel: its people, its name and image, what has been read
 * and who is typing. Zod checks the bodies, and where a change needs a right, that is checked
 * before anything is altered. Imported helpers then carry out the change or broadcast it.
 */
import { badInput } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { userById } from '@server/world/users';
import * as z from 'zod';
import { inChannel } from './access';
import { checkCapability } from './capabilities';
import { addMembers, broadcast, broadcastChannel, markRead, postMessage, removeMembers } from './channel-changes';
import { chatTime } from './dates';
import { userRecord } from './records';

const CHANNEL = '/chat-service/channels/messaging/:id';

/**
 * Ids may come as text, so "2" becomes 2. A list that is left out becomes empty, so the handler
 * can spread both.
 */
const people = z.array(z.coerce.number().int()).max(100).default([]);

const change = z.strictObject({
  add_members: people,
  remove_members: people,
  /** Tells the members of the change. */
  message: z.strictObject({ text: z.string().max(5000) }).optional(),
});

const edit = z.strictObject({
  set: z.strictObject({ name: z.string().max(200), image: z.string().max(2000) }).partial(),
});

const typing = z.object({ event: z.object({ type: z.enum(['typing.start', 'typing.stop']) }) });

/** The chat service's routes for changing channels. They take the chat token, not the access token. */
export const channelRoutes: Route[] = [
  route('POST', CHANNEL, { who: inChannel, body: change }, ({ world, user, channel, body }) => {
    const { add_members, remove_members, message } = body;
    const others = [...add_members, ...remove_members.filter((id) => id !== user.id)];
    if (!others.every((id) => userById(world, id))) throw badInput('Nobody has that id.');
    // If user 2 sends only remove_members [2], others is empty and no right is needed. With
    // add_members [3] as well, others is [3] and the right is checked. A call with two empty lists
    // is checked too.
    const isLeaving = others.length === 0 && remove_members.length > 0;
    if (!isLeaving) checkCapability(world, channel, user.id, 'update-channel-members');
    addMembers(world, channel, add_members);
    // chatTime strictly increases within a world, so two such messages don't share an id.
    const told = { id: `${channel.id}-${chatTime(world)}`, type: 'system', userId: user.id } as const;
    // Posted between adding and removing, while both the newcomers and those about to go are
    // members.
    if (message) postMessage(world, channel, { ...told, ...message });
    removeMembers(world, channel, remove_members);
    return {};
  }),
  route('PATCH', CHANNEL, { who: inChannel, body: edit }, ({ world, user, channel, body }) => {
    checkCapability(world, channel, user.id, 'update-channel');
    // Object.assign changes the stored channel in place and returns it, so the broadcast has the
    // new values. Fields that weren't sent keep theirs.
    broadcastChannel(world, Object.assign(channel, body.set));
    return {};
  }),

  route('POST', `${CHANNEL}/read`, { who: inChannel }, ({ world, user, channel }) => {
    markRead(world, channel, user.id);
    return {};
  }),
  route('POST', `${CHANNEL}/event`, { who: inChannel, body: typing }, ({ world, user, channel, body: { event } }) => {
    broadcast(world, channel, { ...event, user: userRecord(world, user.id) });
    return {};
  }),
];
