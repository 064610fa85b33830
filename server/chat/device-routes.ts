import { Refusal } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import * as z from 'zod';
import { inChat } from './access';

const device = z.object({ token: z.string().min(1).max(4096) });

/** A user's settings across channels: push devices and muted users. */
export const deviceRoutes: Route[] = [
  // A device belongs to one user at a time: its former user gets no more push messages on it.
  route('POST', '/chat-service/devices', { who: inChat, body: device }, ({ world, user, body }) => {
    world.chatDevices = world.chatDevices.filter(({ token }) => token !== body.token);
    world.chatDevices.push({ token: body.token, userId: user.id });
  }),
  route('DELETE', '/chat-service/devices', { who: inChat, body: device }, ({ world, user, body }) => {
    const known = world.chatDevices.find(({ token, userId }) => token === body.token && userId === user.id);
    if (!known) throw new Refusal(404, { message: 'The device is not registered: error code 16.' });
    world.chatDevices = world.chatDevices.filter((other) => other !== known);
  }),
  route(
    'POST',
    '/chat-service/mutes',
    { who: inChat, body: z.object({ userId: z.coerce.number().int() }) },
    ({ world, user, body }) => {
      const isMuted = world.chatMutes.some(({ userId, mutedId }) => userId === user.id && mutedId === body.userId);
      if (!isMuted) world.chatMutes.push({ userId: user.id, mutedId: body.userId });
    },
  ),
];
