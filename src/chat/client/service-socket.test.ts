import { expect, test } from 'vitest';
import { readSocketMessage, socketAddress } from './service-socket';

const ME = { id: '7', name: 'Ana Ruiz', image: 'https://pictures.test/7.png' };

const welcome = {
  type: 'health.check',
  connection_id: 'c-1',
  me: {
    id: '7',
    role: 'user',
    total_unread_count: 3,
    unread_channels: 2,
    devices: [],
    mutes: [{ target: { id: '4' } }],
  },
};
const refusal = (code: number, StatusCode = 401) => ({ error: { code, message: 'No.', StatusCode } });
const event = { type: 'typing.start', cid: 'messaging:group-7', user: { id: '3' } };

// What refuses a token on the socket is known from people's logs only, so every form of it has to do.
test.each<[string, unknown, boolean, object]>([
  ['the welcome', welcome, false, { kind: 'welcome', welcome: { connectionId: 'c-1', unread: 3, mutedIds: ['4'] } }],
  ['a welcome that tells nothing', { type: 'health.check', connection_id: 'c-1' }, false, { kind: 'welcome' }],
  ['a token that has ended', refusal(40), false, { kind: 'refusal' }],
  ['plain text in place of a welcome', 'token invalid', false, { kind: 'refusal' }],
  ['any other first message', event, false, { kind: 'refusal' }],
  ['a user who was deleted', refusal(16, 404), false, { kind: 'refusal' }],
  ['too many calls', refusal(9, 429), false, { kind: 'failure' }],
  ['a service that is out of order', refusal(-1, 503), false, { kind: 'failure' }],
  ['a token that ends later', refusal(40), true, { kind: 'refusal' }],
  ['an event', event, true, { kind: 'event', event: { type: 'typing.start' } }],
  ['an unknown event', { type: 'poll.closed' }, true, { kind: 'sign' }],
  ['a heartbeat', { type: 'health.check', connection_id: 'c-1' }, true, { kind: 'sign' }],
  ['what is no message', 'null', true, { kind: 'sign' }],
])('%s is understood', (_, message, isLetIn, expected) => {
  const data = typeof message === 'string' ? message : JSON.stringify(message);
  expect(readSocketMessage(data, ME, isLetIn)).toMatchObject(expected);
});

test.each([
  [ME, { id: '7', name: 'Ana Ruiz', image: 'https://pictures.test/7.png' }],
  // Connecting writes these for everybody to see.
  [{ id: '7', name: ' ', image: 'file:///phone/7.png' }, { id: '7' }],
])('the address of the socket introduces %o', (user, user_details) => {
  const { pathname, searchParams } = new URL(socketAddress(user, 'a.b+c'));
  expect(pathname).toMatch(/\/connect$/);
  expect(searchParams.get('authorization')).toBe('a.b+c');
  expect(JSON.parse(searchParams.get('json') ?? '')).toEqual({
    ...{ user_id: '7', server_determines_connection_id: true, user_details },
  });
});
