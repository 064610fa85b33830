/*
 * Keeps what a user has set for the chat as a whole: devices for push messages, muted people and
 * flagged messages. The handlers change lists in the stored world directly and answer with an
 * empty object. Only muting also sends an event, to the user's own open connections.
 */
import { forbidden, notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import * as z from 'zod';
import { inChat, ownMessage } from './access';
import { deliver } from './connections';
import { ownUser } from './records';

const MOST_DEVICES = 25;

const device = z.strictObject({
  id: z.string().min(1).max(4096),
  push_provider: z.literal('firebase'),
});

/** A user's settings across channels: push devices, muted users and reported messages. */
export const deviceRoutes: Route[] = [
  // A device belongs to one user at a time: its former user gets no more push messages on it.
  route('POST', '/chat-service/devices', { who: inChat, body: device }, ({ world, user, body }) => {
    // A token that is registered again moves to the end of the list, so the order shows which
    // devices were registered last.
    world.chatDevices = world.chatDevices.filter(({ token }) => token !== body.id);
    world.chatDevices.push({ token: body.id, userId: user.id });
    const own = world.chatDevices.filter(({ userId }) => userId === user.id);
    // Everything but the last 25: with 26 devices the first one goes, with 25 or fewer the slice
    // is empty.
    const oldest = own.slice(0, -MOST_DEVICES);
    world.chatDevices = world.chatDevices.filter((known) => !oldest.includes(known));
    return {};
  }),
  route(
    'DELETE',
    '/chat-service/devices',
    { who: inChat, query: z.object({ id: z.string(), user_id: z.coerce.number() }) },
    ({ world, user, query }) => {
      if (query.user_id !== user.id) throw forbidden();
      // A token that belongs to somebody else gives the same 404 as an unknown one.
      const known = world.chatDevices.find(({ token, userId }) => token === query.id && userId === user.id);
      if (!known) throw notFound();
      world.chatDevices = world.chatDevices.filter((other) => other !== known);
      return {};
    },
  ),

  route(
    'POST',
    '/chat-service/moderation/mute',
    { who: inChat, body: z.object({ target_ids: z.array(z.coerce.number().int()).min(1) }) },
    ({ world, user, body }) => {
      const known = world.chatMutes.filter(({ userId }) => userId === user.id).map(({ mutedId }) => mutedId);
      // The list of known ids isn't updated in the loop, so the Set is what keeps [7, 7] from
      // being stored twice.
      for (const mutedId of new Set(body.target_ids))
        if (!known.includes(mutedId)) world.chatMutes.push({ userId: user.id, mutedId });
      // Built after the new mutes are stored, since it carries the user's own record.
      const event = { type: 'notification.mutes_updated', me: ownUser(world, user.id) };
      deliver(
        world,
        ({ userId }) => userId === user.id,
        () => event,
      );
      return {};
    },
  ),
  route(
    'POST',
    '/chat-service/moderation/flag',
    { who: inChat, body: z.object({ target_message_id: z.string() }) },
    ({ world, user, body }) => {
      const { message } = ownMessage(world, user, body.target_message_id);
      // Flagging again succeeds but changes nothing, so each user counts once.
      if (!message.flaggedBy.includes(user.id)) message.flaggedBy.push(user.id);
      return {};
    },
  ),
];
