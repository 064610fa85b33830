import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { sentJson } from '@server/core/picture-addresses';
import type { World } from '@server/world/world';
import { type WebSocket, WebSocketServer } from 'ws';
import * as z from 'zod';
import { addLine } from './lines';
import { tellPresence } from './news';
import { connectedUser } from './records';
import { userOfChatToken } from './tokens';

const PATH = '/chat-service/events';
/** A client asks for a sign of life every 20 seconds, but in a page that nobody looks at only once in a minute. */
const SILENCE_MS = 150_000;
/** Tells the client that trying again with this token leads nowhere. */
const REFUSED = 4401;

const hello = z.object({ key: z.string(), token: z.string(), userId: z.string() });

/** The events of the chat: a client opens a socket, says who it is, and hears from then on what happens in its channels. */
export class ChatSocket {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 10_000 });

  constructor(private readonly world: () => World) {}

  readonly upgrade = (request: IncomingMessage, socket: Duplex, head: Buffer): void => {
    // The web server no longer looks after this connection, and an error that nobody hears ends the process.
    socket.on('error', () => socket.destroy());
    if (request.url !== PATH) return void socket.end('HTTP/1.1 404 Not Found\r\n\r\n', () => socket.destroy());
    this.server.handleUpgrade(request, socket, head, (client) => this.greet(client, `http://${request.headers.host}`));
  };

  /** Ends all connections; the clients will try again. */
  close(): void {
    for (const client of this.server.clients) client.terminate();
  }

  private greet(client: WebSocket, origin: string): void {
    // A connection that breaks is closed right after.
    client.on('error', () => undefined);
    const patience = setTimeout(() => client.terminate(), SILENCE_MS);
    client.on('message', () => patience.refresh());
    client.on('close', () => clearTimeout(patience));
    client.once('message', (data) => this.open(client, origin, String(data)));
  }

  private open(client: WebSocket, origin: string, greeting: string): void {
    const world = this.world();
    const userId = userGreeting(world, greeting);
    if (userId === undefined) {
      client.close(REFUSED);
      return;
    }

    const send = (value: object) => client.send(sentJson(value, origin));
    const leave = addLine(world, { userId, send, refuse: () => client.close(REFUSED) });
    tellPresence(world, userId);
    client.on('close', () => {
      leave();
      tellPresence(world, userId);
    });
    client.on('message', () => client.send('{}'));
    send({ user: connectedUser(world, userId) });
  }
}

/** The id of the user who sent this greeting, when both the app's key and the user's token are right. */
function userGreeting(world: World, text: string): number | undefined {
  const { data } = hello.safeParse(parsed(text));
  if (!data || data.key !== process.env.EXPO_PUBLIC_STREAM_KEY) return undefined;
  const user = userOfChatToken(world, data.token);
  return user && String(user.id) === data.userId ? user.id : undefined;
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
