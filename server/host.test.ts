/*
 * Exercises the whole server over HTTP: tokens, access rights, paging, picture uploads, restarts
 * and the fault hooks. Most tests share the server behind `testServer`, which is reset before each
 * of them, while the tests about restarts and about open hooks start servers of their own and stop
 * them again. Requests go through `ask`, `grant` and `signIn`; `testServer` reaches past HTTP to
 * change the world or disturb calls.
 */
import { existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeEach, expect, test } from 'vitest';
import type { TokenInfo } from '@/foundation/storage/tokens';
import { startServer } from './start';
import { ask, grant, signIn } from './testing/ask';
import { testServer } from './testing/server';
import { notify, type StoredNotification } from './world/notifications';

const origin = process.env.EXPO_PUBLIC_API_URL;
/**
 * The restart test keeps its data file here, apart from the data of the shared server.
 */
const folder = mkdtempSync(join(tmpdir(), 'server-'));
afterAll(() => rmSync(folder, { recursive: true }));
beforeEach(() => testServer.reset());

const refresh = ({ refresh_token = '' }: TokenInfo) => grant({ grant_type: 'refresh_token', refresh_token });

const profile = ({ access_token }: TokenInfo) => ask('/api/v5.4/users/current', { token: access_token });

test('tokens open the profile until they expire; refreshing brings new ones, revoking ends it', async () => {
  // The capital letter is deliberate: addresses are matched without regard to case.
  const { body: first } = await signIn('Organiser@quorvel.test');
  expect(await profile(first)).toMatchObject({ status: 200, body: { fullname: 'Maya Torres' } });

  // Ends the access tokens but not the refresh token, which is what lets the next step recover.
  await testServer.expireAccessTokens();
  expect((await profile(first)).status).toBe(401);
  const { body: second } = await refresh(first);
  expect((await profile(second)).status).toBe(200);

  // The client's secret goes into the Basic header, so the same refresh token can be sent with a
  // wrong and a right one.
  const revoke = (secret: string) =>
    ask('/identity-server/connect/revocation', {
      method: 'POST',
      headers: { Authorization: `Basic ${btoa(`quorvel-app:${secret}`)}` },
      body: new URLSearchParams({ token: second.refresh_token, token_type_hint: 'refresh_token' }),
    });
  expect((await revoke('guessed')).status).toBe(401);
  // Succeeds because the refused revocation changed nothing. The tokens it brings are dropped, so
  // `second` is not yet replaced and can still be revoked below.
  expect((await refresh(second)).status).toBe(200);
  expect((await revoke('local')).status).toBe(200);
  expect(await refresh(second)).toMatchObject({ status: 400, body: { error: 'invalid_grant' } });
  // Revoking the refresh token also ends the access token that came with it.
  expect((await profile(second)).status).toBe(401);
});

test('a refresh token can be used until one that it has brought is used, however many answers are lost', async () => {
  const { body: first } = await signIn('player@quorvel.test');
  // The same token is used three times, as if the first two answers had been lost. None of the
  // tokens brought has been used yet, so each attempt works.
  const answers = [await refresh(first), await refresh(first), await refresh(first)];
  expect(answers.map(({ status }) => status)).toEqual([200, 200, 200]);
  // Two tabs of a browser may have asked at once, and either answer may be the one that they keep.
  expect((await refresh(answers[1]?.body)).status).toBe(200);
  // Using one of the sibling tokens must not end the others; it ends only their common
  // predecessor, as the next line shows.
  expect((await refresh(answers[2]?.body)).status).toBe(200);
  expect((await refresh(first)).status).toBe(400);
});

// A wrong password and an unknown address give the same error, so the answer does not tell which
// addresses have accounts. `toString` is a name that plain objects inherit, so a lookup by grant
// type must not take it for a known one.
test.each([
  [{ grant_type: 'password', username: 'organiser@quorvel.test', password: 'quorvel2' }, 'invalid_grant'],
  [{ grant_type: 'password', username: 'nobody@quorvel.test', password: 'quorvel1' }, 'invalid_grant'],
  [{ grant_type: 'refresh_token', refresh_token: '' }, 'invalid_grant'],
  [{ grant_type: 'toString' }, 'unsupported_grant_type'],
  [{ grant_type: 'password', client_secret: 'guessed' }, 'invalid_client'],
])('the grant %j is refused', async (fields, error) => {
  expect(await grant(fields)).toMatchObject({ status: 400, body: { error } });
});

test('an account without a profile is told so by a 404, a stranger by a 401, and nobody reads for another', async () => {
  // This account exists without a user profile. Its token is valid, hence 404 for the profile and
  // a normal answer from the identity endpoint.
  const { access_token: token } = await testServer.signIn('new@quorvel.test');
  expect((await ask('/api/v5.4/users/current', { token })).status).toBe(404);
  expect((await ask('/api/v1.1/identity', { token })).body).toContainEqual({ type: 'name', value: 'new@quorvel.test' });
  expect((await ask('/api/v5.1/notifications')).status).toBe(401);

  const player = await testServer.signIn('player@quorvel.test');
  // The token belongs to user 2, so the same call is refused for user 1 and answered for user 2.
  const count = (userId: number) =>
    ask(`/api/v5.1/users/${userId}/notifications/unreadcount`, { token: player.access_token });
  expect((await count(1)).status).toBe(403);
  expect(await count(2)).toMatchObject({ status: 200, body: 3 });
});

test('pages hold each notification once, newest first, and reading one lowers the count', async () => {
  const { access_token: token } = await testServer.signIn('player@quorvel.test');
  // The `recordCount` sent along is far off on purpose: the total in the answer must come from the
  // stored data.
  const page = async (number: number) =>
    (await ask(`/api/v5.1/notifications?page=${number}&limit=4&recordCount=999`, { token })).body;
  const pages = [await page(1), await page(2)];
  const items = pages.flatMap((one): StoredNotification[] => one.items);
  // Six notifications at four a page give pages of four and two. One repeated across the pages, or
  // one left out, would make the set smaller than six.
  expect(new Set(items.map(({ id }) => id)).size).toBe(6);
  expect(items.map(({ createdOn }) => createdOn)).toEqual(
    items
      .map(({ createdOn }) => createdOn)
      .toSorted()
      .reverse(),
  );
  expect(pages.map(({ metaData }) => metaData.hasNextPage)).toEqual([true, false]);
  expect(pages[0]).toMatchObject({ unreadCount: 3, metaData: { totalItemCount: 6, pageCount: 2 } });

  // Marks the newest one as read, which takes the unread count from 3 to 2; the notification added
  // next brings it back to 3.
  await ask(`/api/v5.1/notifications/${items[0]?.id}`, { method: 'PUT', json: {}, token });
  // Written straight into the world for user 2, without a call, so that it becomes the newest
  // entry and pushes the one just read to second place.
  notify(await testServer.world(), 2, {
    by: 1,
    code: 1410,
    message: 'You are an {admin} now.',
    target: { groupId: 101 },
  });
  const [newest, read] = (await page(1)).items;
  expect([newest, read]).toMatchObject([
    { isChecked: false, userPhoto: expect.stringMatching(/^http/) },
    { isChecked: true },
  ]);
  expect((await page(1)).unreadCount).toBe(3);
  expect((await ask('/api/v5.1/notifications?page=0', { token })).status).toBe(400);
});

test('an uploaded picture comes back as it was; what is no picture is refused', async () => {
  const { access_token: token } = await testServer.signIn('organiser@quorvel.test');
  // A picture that the server itself offers serves as the upload, so its exact bytes are known for
  // the comparison.
  const drawn = await fetch(`${origin}/pictures/group-thumbnail/field-1.png`).then((reply) => reply.arrayBuffer());
  // Name and type claim JPEG whatever the content is. The PNG must still be stored as png, and the
  // SVG must be refused, so the server has to judge by the bytes.
  const upload = (path: string, field: string, content: BlobPart) => {
    const body = new FormData();
    body.append(field, new File([content], 'image.jpeg', { type: 'image/jpeg' }));
    return ask(path, { method: 'POST', body, token });
  };

  const { body: photos } = await upload('/api/v5.6/events/images', 'files', drawn);
  expect(photos).toMatchObject([{ container: 'Event', size: 'Normal', extension: 'png' }]);
  const { body: addresses } = await upload('/api/v1.1/images', 'image', drawn);
  expect(addresses).toEqual([expect.stringMatching(`^${origin}/pictures/user-normal/.*png$`)]);
  // The first upload answers with a name from which the address is built, the second with finished
  // addresses. Both must lead to the unchanged bytes.
  for (const address of [`${origin}/pictures/event-normal/${photos[0].name}.png`, ...addresses])
    expect(await fetch(address).then((reply) => reply.arrayBuffer())).toEqual(drawn);

  expect((await upload('/api/v1.1/images', 'image', '<svg onload="alert(1)"/>')).status).toBe(400);
});

test('a restart loses neither data nor pictures nor sign-ins, and a fresh start loses all of them', async () => {
  // Three servers run on this file one after the other, and each is stopped before the next one
  // starts.
  const dataFile = join(folder, 'world.json');
  const first = await startServer({ dataFile });
  const { body: tokens } = await signIn('coach@quorvel.test', undefined, first.url);
  const body = new FormData();
  body.append('image', new File(['GIF89a: a small picture'], 'image.gif'));
  const { access_token: token } = tokens;
  const { body: stored } = await ask(`${first.url}/api/v5.1/members/image`, { method: 'POST', body, token });
  // Leaves a change whose trace, an unread count of 0, can be looked for after the restart.
  await ask(`${first.url}/api/v5.1/notifications/checkAll`, { method: 'PUT', body: '{}', token });
  await first.stop();
  // The exact list also shows that saving leaves no other files behind.
  expect(readdirSync(folder)).toEqual(['world.json', 'world.json.pictures']);

  const second = await startServer({ dataFile });
  const { name, extension } = stored[0];
  // Uses the token of the first server, so it proves that both the session and the change were
  // kept.
  expect(await ask(`${second.url}/api/v5.1/notifications`, { token })).toMatchObject({ body: { unreadCount: 0 } });
  expect(await ask(`${second.url}/pictures/member-normal/${name}.${extension}`)).toMatchObject({ type: 'image/gif' });
  await second.stop();

  const third = await startServer({ dataFile, fresh: true });
  // The token was valid until now; a new world no longer knows its session.
  expect((await ask(`${third.url}/api/v5.1/notifications`, { token })).status).toBe(401);
  expect(existsSync(`${dataFile}.pictures`)).toBe(false);
  await third.stop();
});

test('calls can be counted, failed and delayed, each as often as asked for', async () => {
  // Given no number of times, a fault hits one call. The second call to the same address reaches
  // the route and gets its ordinary 401.
  testServer.fail(/^GET .*sports/, 503, { message: 'later' });
  testServer.delay('/terms', 60);
  expect(await ask('/api/v5.6/sports')).toMatchObject({ status: 503, body: { message: 'later' } });
  expect((await ask('/api/v5.6/sports')).status).toBe(401);
  const began = performance.now();
  await ask('/terms');
  // Slightly below the 60 ms asked for, to leave room for timer rounding.
  expect(performance.now() - began).toBeGreaterThan(55);
  // Calls that were made to fail are recorded too, in the order in which they came.
  expect(testServer.calls('sports').map(({ status }) => status)).toEqual([503, 401]);
});

// `hold` stops a call before it does its work, so the 3 unread notifications remain. `holdAnswer`
// lets the work happen and keeps back the answer, so 0 are left.
test.each([
  ['hold', 3],
  ['holdAnswer', 0],
] as const)(
  'after %s a call waits until it is released, and %i notifications are unread meanwhile',
  async (how, unread) => {
    await testServer.reset();
    const { access_token: token } = await testServer.signIn('organiser@quorvel.test');
    const held = testServer[how]('/notifications');
    const marking = ask('/api/v5.1/notifications/checkAll', { method: 'PUT', token });
    // Without this the next call might overtake the held one, and the count would prove nothing.
    await held.reached;
    // This address matches the held pattern as well, yet it is answered: a hold catches one call.
    expect(await ask('/api/v5.1/notifications', { token })).toMatchObject({ body: { unreadCount: unread } });
    // Status 0 marks a recorded call that has no answer yet.
    expect(testServer.calls('checkAll')).toMatchObject([{ status: 0 }]);
    held.release();
    await marking;
    expect(await ask('/api/v5.1/notifications', { token })).toMatchObject({ body: { unreadCount: 0 } });
  },
);

test('a call that is cut gets no answer at all', async () => {
  testServer.cut('/terms');
  await expect(fetch(`${origin}/terms`)).rejects.toThrow();
  expect((await fetch(`${origin}/terms`)).status).toBe(200);
});

test('hooks answer other processes only when they were asked for', async () => {
  // The hook endpoint takes the arguments of the hook as a JSON array.
  const call = (url: string) =>
    ask(`${url}/_test/signIn`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: '["player@quorvel.test"]',
    });
  const open = await startServer({ isOpenToTests: true });
  expect(await call(open.url)).toMatchObject({ status: 200, body: { token_type: 'Bearer' } });
  await open.stop();
  // The shared server has hooks too but was not opened to other processes, so the address does not
  // exist there.
  expect((await call(origin ?? '')).status).toBe(404);
  // Hooks can sign in without a password, so opening them is refused together with listening on
  // all network interfaces.
  await expect(startServer({ isOpenToTests: true, host: '0.0.0.0' })).rejects.toThrow('this machine only');
});
