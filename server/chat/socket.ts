import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { afterSave } from '@server/core/after-save';
import { jsonText } from '@server/core/json-text';
import { sentJson, storedAddress } from '@server/core/picture-addresses';
import { Refusal } from '@server/core/refusal';
import type { World } from '@server/world/world';
import { type WebSocket, WebSocketServer } from 'ws';
import * as z from 'zod';
import type { ServiceEvent, ServiceWelcome } from '@/chat/client/service-records';
import { addConnection, closeEndedConnections, connectionsOf, isOnline } from './connections';
import { chatTime, serviceDate } from './dates';
import { refused } from './errors';
import { broadcastUser, nameUser } from './people';
import { ownUser } from './records';
import { userOf } from './tokens';

const PATH = '/chat-service/connect';
const HEARTBEAT_MS = 30_000;
/** A client sends a heartbeat every 25 seconds, but only once a minute from a background tab. */
const SILENCE_MS = 150_000;

/** What the address says, beside the credentials. */
const greeting = jsonText(
  z.object({
    user_id: z.string(),
    server_determines_connection_id: z.literal(true),
    user_details: z.object({
      id: z.string(),
      name: z.string().max(200).optional(),
      image: z.string().max(2000).nullish(),
    }),
  }),
);

const clientHeartbeat = jsonText(z.array(z.object({ type: z.literal('health.check'), client_id: z.string() })).min(1));

interface Host {
  readonly world: World;
  /** Runs work that may change the world, and resolves once the world is saved. */
  change(work: () => unknown): Promise<unknown>;
}

/** The chat's WebSocket. Its address says who connects; its first message tells whether that was accepted. */
export class ChatSocket {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 10_000 });

  constructor(private readonly host: Host) {}

  readonly upgrade = (request: IncomingMessage, socket: Duplex, head: Buffer): void => {
    // After an upgrade the HTTP server no longer handles this socket's errors, and an unhandled one ends the process.
    socket.on('error', () => socket.destroy());
    const { url = '', headers } = request;
    if (!url.startsWith(`${PATH}?`)) return void socket.end('HTTP/1.1 404 Not Found\r\n\r\n', () => socket.destroy());
    const address = new URL(url, `http://${headers.host}`);
    this.server.handleUpgrade(request, socket, head, (client) => void this.greet(client, address));
  };

  /** Ends all connections; the clients will try again. */
  close(): void {
    for (const client of this.server.clients) client.terminate();
  }

  /** Refuses the connections whose tokens have ended. */
  refuseEnded(): void {
    closeEndedConnections(this.host.world);
  }

  /** Sends an event to everybody. */
  tell(event: ServiceEvent): void {
    for (const connection of connectionsOf(this.host.world)) connection.send(event);
  }

  private async greet(client: WebSocket, address: URL): Promise<void> {
    // An error is always followed by "close", which cleans up.
    client.on('error', () => undefined);
    const idleTimer = setTimeout(() => client.terminate(), SILENCE_MS);
    client.on('close', () => clearTimeout(idleTimer));
    client.on('message', () => idleTimer.refresh());
    try {
      await this.host.change(() => this.open(client, address));
    } catch (error) {
      if (error instanceof Refusal) this.refuse(client, error.body);
      else {
        console.error(error);
        client.terminate();
      }
    }
  }

  private refuse(client: WebSocket, error: unknown): void {
    client.send(this.host.world.chatSettings.refusesInPlainText ? 'token invalid' : JSON.stringify({ error }));
    client.close(1000);
  }

  private open(client: WebSocket, { origin, searchParams }: URL): void {
    const { world } = this.host;
    const token = searchParams.get('authorization');
    const { id: userId } = userOf(world, {
      key: searchParams.get('api_key'),
      type: searchParams.get('stream-auth-type'),
      token,
    });
    const { data } = greeting.safeParse(searchParams.get('json'));
    if (!data) throw refused(4, 'The "json" of the address does not say who connects.');
    const { id, name, image } = data.user_details;
    if (data.user_id !== String(userId) || id !== data.user_id) throw refused(5, 'The token is that of somebody else.');

    const wasOnline = isOnline(world, userId);
    nameUser(world, { userId, name, image: image && storedAddress(origin)(image) });
    const connectionId = randomUUID();
    const send = (event: ServiceEvent) => client.send(sentJson(event, origin));
    const leave = addConnection(world, {
      id: connectionId,
      userId,
      token: token ?? '',
      channels: new Set(),
      people: new Set(),
      send,
      refuse: (error) => this.refuse(client, error),
    });
    const check = (): ServiceWelcome => ({
      type: 'health.check',
      connection_id: connectionId,
      created_at: serviceDate(chatTime(world)),
    });
    afterSave(world, () => send({ ...check(), me: ownUser(world, userId) }));
    if (!wasOnline) broadcastUser(world, userId, 'user.presence.changed');

    const heartbeat = setInterval(() => send(check()), HEARTBEAT_MS);
    client.on('message', (message) => {
      if (clientHeartbeat.safeParse(String(message)).success) send(check());
    });
    client.on('close', () => {
      clearInterval(heartbeat);
      leave();
      if (!isOnline(world, userId)) broadcastUser(world, userId, 'user.presence.changed');
    });
  }
}
