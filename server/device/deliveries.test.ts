/*
 * Checks over HTTP that a push message waits until a device of its account fetches it, and that a
 * listening app is told to fetch. The tests register device tokens through the public API, queue
 * messages through `testServer`, and then fetch by token, which also removes what it returns.
 */
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';

const origin = process.env.EXPO_PUBLIC_API_URL;
const PLAYER = 'player@quorvel.test';
const ORGANISER = 'organiser@quorvel.test';
const USER_IDS = { [PLAYER]: 2, [ORGANISER]: 1 };

beforeEach(() => testServer.reset());

const idsWaitingFor = async (token: string) => {
  const reply = await fetch(`${origin}/_device/deliveries`, { method: 'POST', body: token });
  return (await reply.json()).map(({ data }: { data: { id: string } }) => data.id);
};

async function put(email: keyof typeof USER_IDS, what: string, body: object) {
  const { access_token } = await testServer.signIn(email);
  const reply = await fetch(`${origin}/api/v5.4/users/${USER_IDS[email]}/${what}`, {
    method: 'PUT',
    headers: { Authorization: `Bearer ${access_token}`, 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
  expect(reply.ok).toBe(true);
}

const register = (email: keyof typeof USER_IDS, token: string) =>
  put(email, 'device', { token, platform: 'PC', version: '1.0.0' });

test('a push message reaches only the device of the one it is for, and once', async () => {
  await register(PLAYER, 'phone-1');
  await register(ORGANISER, 'phone-2');
  await testServer.push(PLAYER, { id: 'for the player' });
  await testServer.push(null, { id: 'for nobody' });
  expect(await idsWaitingFor('phone-2')).toEqual([]);
  expect(await idsWaitingFor('phone-1')).toEqual(['for the player']);
  expect(await idsWaitingFor('phone-1')).toEqual([]);
  // Nobody has registered phone-3, so its owner is undefined, which equals the `to` of a message
  // pushed to null.
  expect(await idsWaitingFor('phone-3')).toEqual(['for nobody']);
  await expect(testServer.push('plyer@quorvel.test', {})).rejects.toThrow('no account');
});

test('a device follows its users: it hears nothing for one who has signed out or handed it on', async () => {
  await register(PLAYER, 'phone');
  // The registration stays but its state turns false, so the device no longer counts as the
  // player's.
  await put(PLAYER, 'setting', { token: 'phone', state: false, settings: [], isEmailUnsubscribed: false });
  await testServer.push(PLAYER, { id: 'late' });
  expect(await idsWaitingFor('phone')).toEqual([]);
  await register(ORGANISER, 'phone');
  expect(await idsWaitingFor('phone')).toEqual([]);
});

test('the running app is told when a message has waited for its registration', async () => {
  const leaving = new AbortController();
  // The stream stays open until `leaving` aborts it, so its events are read one by one.
  const { body } = await fetch(`${origin}/_device/bell`, { signal: leaving.signal });
  const bell = body?.pipeThrough(new TextDecoderStream()).getReader();
  expect((await bell?.read())?.value).toContain('event: start');
  await testServer.push(ORGANISER, { id: 'waits' });
  expect((await bell?.read())?.value).toBe('data: ring\n\n');
  // The message is still waiting because nobody has fetched it, so a registration rings again.
  // With an empty queue it would stay silent.
  await register(ORGANISER, 'phone');
  expect((await bell?.read())?.value).toBe('data: ring\n\n');
  leaving.abort();
});
