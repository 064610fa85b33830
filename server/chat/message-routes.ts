import { badInput, notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import type { StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import type { EventInfo } from '@/events/records';
import type { GroupInfo } from '@/groups/records';
import { checkAdmin, inChat, ownChannel } from './access';
import { addMembers, broadcastMessage, postMessage } from './channel-changes';
import { commandIn, findPicture } from './commands';
import { isPrivate, messagePage, messageRecord } from './records';
import { chatTime, isMemberOf, type StoredChannel, type StoredMessage } from './stored';

const MESSAGES = '/chat-service/channels/:id/messages';
const MESSAGE = '/chat-service/messages/:id';

const address = z
  .string()
  .max(2000)
  .regex(/^(\/|https?:\/\/)/);
const sharedRecord = <Shared>() =>
  z.custom<Shared>((value) => typeof value === 'object' && value !== null && 'id' in value);

const draft = z
  .object({
    id: z.string().regex(/^[\w-]{1,80}$/),
    text: z.string().max(5000).default(''),
    attachments: z
      .array(
        z.object({
          type: z.enum(['image', 'file']),
          title: z.string().max(300).optional(),
          image_url: address.optional(),
          asset_url: address.optional(),
          mime_type: z.string().max(100).optional(),
          file_size: z.number().optional(),
        }),
      )
      .max(30)
      .default([]),
    event: z.object({ eventInfo: sharedRecord<EventInfo>() }).optional(),
    group: z.object({ groupInfo: sharedRecord<GroupInfo>() }).optional(),
    quotedId: z.string().optional(),
  })
  .refine(({ text, attachments, event, group }) => text.trim() || attachments.length || event || group, 'It is empty.');

/** A message in one of the user's own channels. */
function findMessage(world: World, user: StoredUser, id: string): { channel: StoredChannel; message: StoredMessage } {
  for (const channel of world.chatChannels) {
    const message = isMemberOf(channel, user.id) && channel.messages.find((known) => known.id === id);
    if (message && !message.deleted_at && (message.type !== 'ephemeral' || message.userId === user.id))
      return { channel, message };
  }
  throw notFound();
}

/** The chat service's routes for messages. */
export const messageRoutes: Route[] = [
  route(
    'GET',
    MESSAGES,
    { who: inChat, query: z.object({ before: z.string(), limit: z.coerce.number().int().min(1).max(100) }) },
    ({ world, user, params, query }) => messagePage(world, ownChannel(world, user, params.id), user.id, query),
  ),
  // The client chooses the message's id, so a retry after a lost response does not post it twice.
  route('POST', MESSAGES, { who: inChat, body: draft }, ({ world, user, params, body }) => {
    const channel = ownChannel(world, user, params.id);
    if (!body.id.startsWith(`${user.id}-`)) throw badInput('The id must begin with that of its author.');
    const known = channel.messages.find(({ id }) => id === body.id);
    if (known) return messageRecord(world, channel, known, user.id);

    // Somebody who has left a private chat is added again when the other one writes.
    if (isPrivate(channel)) addMembers(world, channel, channel.id.split('-').slice(1).map(Number));
    const command = commandIn(body.text);
    const message = postMessage(world, channel, {
      ...body,
      type: command ? 'ephemeral' : 'regular',
      userId: user.id,
      ...(command && { text: '', command: command.name, attachments: [findPicture(command.words)] }),
    });
    return messageRecord(world, channel, message, user.id);
  }),

  // The content is erased; the message stays as a "deleted" placeholder.
  route('DELETE', MESSAGE, { who: inChat }, ({ world, user, params }) => {
    const { channel, message } = findMessage(world, user, params.id);
    if (message.userId !== user.id) checkAdmin(world, user, channel);
    const { event, group, quotedId, command, ...rest } = message;
    const emptied = { ...rest, text: '', attachments: [], reactions: [], deleted_at: chatTime() };
    channel.messages = channel.messages.map((other) => (other === message ? emptied : other));
    broadcastMessage(world, channel, emptied, 'message.deleted');
    return messageRecord(world, channel, emptied, user.id);
  }),
  route('POST', `${MESSAGE}/flag`, { who: inChat }, ({ world, user, params }) => {
    const { message } = findMessage(world, user, params.id);
    if (!message.flaggedBy.includes(user.id)) message.flaggedBy.push(user.id);
  }),

  // "Send", "Shuffle" and "Cancel" under the preview of a slash command.
  route(
    'POST',
    `${MESSAGE}/action`,
    { who: inChat, body: z.object({ image_action: z.enum(['send', 'shuffle', 'cancel']) }) },
    ({ world, user, params, body }) => {
      const { channel, message } = findMessage(world, user, params.id);
      const [found] = message.attachments;
      if (message.type !== 'ephemeral' || !found) throw badInput('The message has no buttons.');
      if (body.image_action === 'shuffle') {
        message.attachments = [findPicture(found.title ?? '', found.image_url)];
        return { message: messageRecord(world, channel, message, user.id) };
      }
      channel.messages = channel.messages.filter((other) => other !== message);
      if (body.image_action === 'cancel') return {};
      const { actions, ...picture } = found;
      const sent = postMessage(world, channel, { ...message, type: 'regular', attachments: [picture] });
      return { message: messageRecord(world, channel, sent, user.id) };
    },
  ),

  route('PUT', `${MESSAGE}/reactions/:type`, { who: inChat }, ({ world, user, params }) => {
    const { channel, message } = findMessage(world, user, params.id);
    const isKnown = message.reactions.some(({ type, userId }) => type === params.type && userId === user.id);
    if (!isKnown) message.reactions.push({ type: params.type, userId: user.id, created_at: chatTime() });
    broadcastMessage(world, channel, message, 'message.updated');
  }),
  route('DELETE', `${MESSAGE}/reactions/:type`, { who: inChat }, ({ world, user, params }) => {
    const { channel, message } = findMessage(world, user, params.id);
    message.reactions = message.reactions.filter(({ type, userId }) => type !== params.type || userId !== user.id);
    broadcastMessage(world, channel, message, 'message.updated');
  }),
];
