import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { sentJson } from '@server/core/picture-addresses';
import type { World } from '@server/world/world';
import { type WebSocket, WebSocketServer } from 'ws';
import * as z from 'zod';
import { broadcastPresence } from './channel-changes';
import { addConnection, type Connection } from './connections';
import { connectedUser } from './records';
import { userOfChatToken } from './tokens';

const PATH = '/chat-service/events';
/** A client pings every 20 seconds, but only once a minute from a background tab. */
const SILENCE_MS = 150_000;
/** The close code that tells the client not to reconnect with this token. */
const REFUSED = 4401;

const hello = z.object({ key: z.string(), token: z.string(), userId: z.string() });

/** The chat's WebSocket: a client authenticates with its first message, then gets the events of its channels. */
export class ChatSocket {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 10_000 });

  constructor(private readonly world: () => World) {}

  readonly upgrade = (request: IncomingMessage, socket: Duplex, head: Buffer): void => {
    // After an upgrade the HTTP server no longer handles this socket's errors, and an unhandled one ends the process.
    socket.on('error', () => socket.destroy());
    if (request.url !== PATH) return void socket.end('HTTP/1.1 404 Not Found\r\n\r\n', () => socket.destroy());
    this.server.handleUpgrade(request, socket, head, (client) => this.greet(client, `http://${request.headers.host}`));
  };

  /** Ends all connections; the clients will try again. */
  close(): void {
    for (const client of this.server.clients) client.terminate();
  }

  private greet(client: WebSocket, origin: string): void {
    // An error is always followed by "close", which cleans up.
    client.on('error', () => undefined);
    const idleTimer = setTimeout(() => client.terminate(), SILENCE_MS);
    client.on('message', () => idleTimer.refresh());
    client.on('close', () => clearTimeout(idleTimer));
    client.once('message', (data) => this.open(client, origin, String(data)));
  }

  private open(client: WebSocket, origin: string, greeting: string): void {
    const world = this.world();
    const found = authenticate(world, greeting);
    if (!found) {
      client.close(REFUSED);
      return;
    }
    const { userId } = found;

    const send = (value: object) => client.send(sentJson(value, origin));
    const leave = addConnection(world, { ...found, send, refuse: () => client.close(REFUSED) });
    broadcastPresence(world, userId);
    client.on('close', () => {
      leave();
      broadcastPresence(world, userId);
    });
    client.on('message', () => client.send('{}'));
    send({ user: connectedUser(world, userId) });
  }
}

/** Who sent this greeting, when both the app's key and the user's token are right. */
function authenticate(world: World, text: string): Pick<Connection, 'userId' | 'token'> | undefined {
  const { data } = hello.safeParse(parsed(text));
  if (!data || data.key !== process.env.EXPO_PUBLIC_STREAM_KEY) return undefined;
  const user = userOfChatToken(world, data.token);
  return user && String(user.id) === data.userId ? { userId: user.id, token: data.token } : undefined;
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
