import { once } from 'node:events';
import { WebSocket } from 'ws';
import type { ServiceEvent } from '@/chat/client/service-records';
import { ask, askAs } from './ask';

/** Speaks the chat service's protocol by hand. */

const server = () => process.env.EXPO_PUBLIC_API_URL ?? '';
const key = () => process.env.EXPO_PUBLIC_STREAM_KEY ?? '';

interface Asked {
  token?: string;
  /** Of the connection for which the call asks to watch something. */
  connectionId?: string;
  /** Of another server than the test's own. */
  url?: string;
}

/** `askChat({ token }, 'POST /channels/messaging/group-1/read', {})` */
export function askChat({ token, connectionId, url = server() }: Asked, call: string, body?: unknown) {
  const [method, path = ''] = call.split(' ');
  const address = new URL(`${url}/chat-service${path}`);
  address.searchParams.set('api_key', key());
  if (connectionId) address.searchParams.set('connection_id', connectionId);
  const isWhole = typeof body === 'string' || body instanceof FormData;
  return ask(address.href, {
    method,
    body: isWhole ? body : JSON.stringify(body),
    headers: {
      ...(token && { Authorization: token }),
      'Stream-Auth-Type': 'jwt',
      ...(!(body instanceof FormData) && { 'Content-Type': 'application/json' }),
    },
  });
}

interface Connecting {
  token: string;
  userId: number;
  name?: string;
  image?: string;
  url?: string;
}

/** Opens a socket, and resolves once the service has said its first word. */
export async function connectChat({ token, userId, name, image, url = server() }: Connecting) {
  const id = String(userId);
  const json = { user_id: id, server_determines_connection_id: true, user_details: { id, name, image } };
  const query = new URLSearchParams({
    ...{ api_key: key(), authorization: token, 'stream-auth-type': 'jwt' },
    json: JSON.stringify(json),
  });
  const socket = new WebSocket(`${url.replace('http', 'ws')}/chat-service/connect?${query}`);
  const said: string[] = [];
  socket.on('message', (data) => said.push(String(data)));
  const closed = once(socket, 'close');
  await once(socket, 'message');
  return {
    socket,
    closed,
    /** All that came, as text. */
    said,
    get events(): ServiceEvent[] {
      return said.map((text) => JSON.parse(text));
    },
    get connectionId(): string {
      return JSON.parse(said[0] ?? '').connection_id;
    },
  };
}

/** The chat token of one of the sample people. */
export async function chatTokenOf(name: string, userId: number): Promise<string> {
  return (await askAs(name, `GET 5.2/users/${userId}/chat`)).body;
}
