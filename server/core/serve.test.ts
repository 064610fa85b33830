/*
 * Sends calls to the running test server, or hands it a socket directly, to check what it refuses
 * before a route's own work: lost sockets, large or deep bodies, foreign host names. Two tests
 * call a helper alone, without a call to the server.
 */
import { once } from 'node:events';
import { type IncomingMessage, type RequestOptions, request } from 'node:http';
import { PassThrough } from 'node:stream';
import { askChat, chatTokenOf } from '@server/testing/chat';
import { testServer, upgrade } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import { sentJson } from './picture-addresses';
import { isFromThisMachine } from './this-machine';

beforeEach(() => testServer.reset());

/** For headers that `fetch` doesn't let a caller choose. */
async function statusOf(path: string, options: RequestOptions) {
  const call = request(process.env.EXPO_PUBLIC_API_URL + path, { ...options, agent: false }).end();
  const [reply] = await once(call, 'response');
  // Only the status matters, so the body is dropped unread and the connection does not linger.
  reply.destroy();
  return reply.statusCode;
}

test('a connection that breaks after asking for a socket that is not there is no error of the server', async () => {
  const socket = new PassThrough();
  await upgrade({ url: '/elsewhere' } as IncomingMessage, socket, Buffer.alloc(0));
  // An emitter throws when "error" has no listener, so this passes only if the upgrade left one on
  // the socket.
  expect(() => socket.emit('error', new Error('read ECONNRESET'))).not.toThrow();
  expect(socket.destroyed).toBe(true);
});

test('the address of a picture is sent whole, but not where a text only quotes it', () => {
  // In the JSON the quote inside the text becomes \", which the pattern for addresses skips.
  const sent = sentJson({ photo: '/pictures/a.png', text: 'See "/pictures/a.png"' }, 'http://here');
  expect(JSON.parse(sent)).toEqual({ photo: 'http://here/pictures/a.png', text: 'See "/pictures/a.png"' });
});

test('a body that is too large is refused', async () => {
  // Only the header claims 26 MiB; no body follows, so the refusal has to come from the announced
  // length.
  const headers = { 'Content-Length': 26 * 1024 * 1024 };
  expect(await statusOf('/identity-server/account/register', { method: 'POST', headers })).toBe(413);
});

test.each([
  [10, 200],
  [100, 400],
  [2300, 400],
  [50_000, 400],
])('a message nested %i deep is answered with %i, and the inbox still opens', async (depth, status) => {
  const token = await chatTokenOf('player', 2);
  // Four objects surround the arrays: depth 10 makes 14 levels, within the 32 that readBody
  // allows, while 100 makes 104.
  const message = `{"id":"2-deep","event":{"eventInfo":{"id":${'['.repeat(depth)}${']'.repeat(depth)}}}}`;
  const body = `{"message":${message}}`;
  const chat = '/channels/messaging/group-101';
  expect((await askChat({ token }, `POST ${chat}/message`, body)).status).toBe(status);
  // A refused message must leave no trace, and an accepted one must not keep the channel from
  // being read.
  const inbox = await askChat({ token }, `POST ${chat}/query`, { state: true });
  expect([inbox.status, JSON.stringify(inbox.body).includes('2-deep')]).toEqual([200, status === 200]);
});

test.each([
  ['localhost:3000', 200],
  ['elsewhere.test:3000', 403],
])('the mails under the name %s answer %i', async (host, status) => {
  expect(await statusOf('/mails', { headers: { host } })).toBe(status);
});

test.each([
  ['::1', '::1', '[::1]', true],
  ['192.168.1.20', '192.168.1.20', '192.168.1.20', true],
  ['192.168.1.31', '192.168.1.20', '192.168.1.20', false],
  ['192.168.1.31', '192.168.1.20', 'localhost', false],
  [undefined, undefined, 'localhost', false],
])('a call from %s to %s under the name %s is one of this machine: %s', (remoteAddress, localAddress, name, isOwn) => {
  // Equal addresses at both ends count as this machine; the name "localhost" does not help a
  // caller from elsewhere, nor do two unknown addresses count as equal.
  expect(isFromThisMachine({ remoteAddress, localAddress }, name)).toBe(isOwn);
});
