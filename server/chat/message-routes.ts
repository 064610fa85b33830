import { badInput, notFound } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import * as z from 'zod';
import type { EventInfo } from '@/events/records';
import type { GroupInfo } from '@/groups/records';
import { inChannel, readsMessage } from './access';
import { checkCapability } from './capabilities';
import { broadcastMessage, postMessage } from './channel-changes';
import { commandIn, findPicture } from './commands';
import { chatTime } from './dates';
import { refused } from './errors';
import { storedFileAddress } from './file-addresses';
import { messageRecord } from './records';

const MESSAGE = '/chat-service/messages/:id';

const MOST_LETTERS = 5000;
const MOST_BYTES = 5000;

const address = z
  .string()
  .max(2000)
  .regex(/^(\/|https?:\/\/)/);
const sharedRecord = <Shared>() =>
  z.custom<Shared>((value) => typeof value === 'object' && value !== null && 'id' in value);

const draft = z
  .strictObject({
    id: z.string().regex(/^[\w-]{1,255}$/),
    text: z.string().default(''),
    attachments: z
      .array(
        z.strictObject({
          type: z.enum(['image', 'file']),
          title: z.string().optional(),
          image_url: address.optional(),
          asset_url: address.optional(),
          mime_type: z.string().optional(),
          file_size: z.number().optional(),
        }),
      )
      .max(30)
      .default([]),
    quoted_message_id: z.string().optional(),
    // Fields of our own. The service takes any others too, but nothing here would show them.
    event: z.strictObject({ eventInfo: sharedRecord<EventInfo>() }).optional(),
    group: z.strictObject({ groupInfo: sharedRecord<GroupInfo>() }).optional(),
  })
  .refine(({ text, attachments, event, group }) => text.trim() || attachments.length || event || group, 'It is empty.');

const button = z.object({
  message_id: z.string(),
  form_data: z.object({ image_action: z.enum(['send', 'shuffle', 'cancel']) }),
});

const given = z.object({ reaction: z.object({ type: z.string().regex(/^[\w-]{1,30}$/) }) });

function checkSizes({ text, attachments, event, group }: z.infer<typeof draft>): void {
  if (text.length > MOST_LETTERS) throw refused(20, `A text has at most ${MOST_LETTERS} letters.`);
  for (const part of [attachments, { event, group }])
    if (Buffer.byteLength(JSON.stringify(part)) > MOST_BYTES)
      throw refused(22, `A message's attachments, and its own fields, have at most ${MOST_BYTES} bytes.`);
}

/** The chat service's routes for messages. */
export const messageRoutes: Route[] = [
  route(
    'POST',
    '/chat-service/channels/messaging/:id/message',
    { who: inChannel, body: z.object({ message: draft }) },
    ({ world, user, channel, body }) => {
      checkSizes(body.message);
      const { quoted_message_id, attachments, ...written } = body.message;
      if (world.chatChannels.some(({ messages }) => messages.some(({ id }) => id === written.id)))
        throw badInput(`A message with the id ${written.id} already exists.`);
      const command = commandIn(written.text);
      const message = postMessage(world, channel, {
        ...written,
        type: command ? 'ephemeral' : 'regular',
        userId: user.id,
        quotedId: quoted_message_id,
        attachments: attachments.map((attachment) => ({
          ...attachment,
          image_url: storedFileAddress(attachment.image_url),
          asset_url: storedFileAddress(attachment.asset_url),
        })),
        ...(command && { text: '', command: command.name, attachments: [findPicture(command.words)] }),
      });
      return { message: messageRecord(world, channel, message, user.id) };
    },
  ),

  route('GET', MESSAGE, { who: readsMessage }, ({ world, user, channel, message }) => ({
    message: messageRecord(world, channel, message, user.id),
  })),

  // The content is erased; the message stays as a "deleted" placeholder.
  route('DELETE', MESSAGE, { who: readsMessage }, ({ world, user, channel, message }) => {
    checkCapability(world, channel, user.id, message.userId === user.id ? 'delete-own-message' : 'delete-any-message');
    const { event, group, quotedId, command, ...rest } = message;
    const emptied = { ...rest, text: '', attachments: [], reactions: [], deleted_at: chatTime(world) };
    channel.messages = channel.messages.map((other) => (other === message ? emptied : other));
    broadcastMessage(world, channel, emptied, { type: 'message.deleted', userId: user.id });
    return { message: messageRecord(world, channel, emptied, user.id) };
  }),

  // "Send", "Shuffle" and "Cancel" under the preview of a slash command.
  route('POST', `${MESSAGE}/action`, { who: readsMessage, body: button }, ({ world, user, channel, message, body }) => {
    const { image_action } = body.form_data;
    const [found] = message.attachments;
    if (message.type !== 'ephemeral' || !found) throw badInput('The message has no buttons.');
    if (image_action === 'shuffle') {
      message.attachments = [findPicture(found.title ?? '', found.image_url)];
      return { message: messageRecord(world, channel, message, user.id) };
    }
    channel.messages = channel.messages.filter((other) => other !== message);
    if (image_action === 'cancel') return {};
    const { actions, ...picture } = found;
    const sent = postMessage(world, channel, { ...message, type: 'regular', attachments: [picture] });
    return { message: messageRecord(world, channel, sent, user.id) };
  }),

  route(
    'POST',
    `${MESSAGE}/reaction`,
    { who: readsMessage, body: given },
    ({ world, user, channel, message, body }) => {
      if (message.deleted_at) throw badInput('The message is deleted.');
      const { type } = body.reaction;
      const known = message.reactions.find((other) => other.type === type && other.userId === user.id);
      const reaction = known ?? { type, userId: user.id, created_at: chatTime(world) };
      if (!known) message.reactions.push(reaction);
      const event = { type: known ? 'reaction.updated' : 'reaction.new', userId: user.id, reaction };
      broadcastMessage(world, channel, message, event);
      return { message: messageRecord(world, channel, message, user.id) };
    },
  ),
  route('DELETE', `${MESSAGE}/reaction/:type`, { who: readsMessage }, ({ world, user, channel, message, params }) => {
    const reaction = message.reactions.find(({ type, userId }) => type === params.type && userId === user.id);
    if (!reaction) throw notFound();
    message.reactions = message.reactions.filter((other) => other !== reaction);
    broadcastMessage(world, channel, message, { type: 'reaction.deleted', userId: user.id, reaction });
    return { message: messageRecord(world, channel, message, user.id) };
  }),
];
