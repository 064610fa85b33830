import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import {
  cacheAuthAsync,
  clearAuthTokens,
  getCachedAuthTokenAsync,
  getCachedRefreshTokenAsync,
  keepRenewed,
} from '@/foundation/storage/tokens';
import { secretStore } from '@/platform/secret-store';
import { ApiClient } from './api-client';
import { isTimeout, RequestFailure, statusOf } from './failure';
import { IdentityApiClient } from './identity-client';
import { send } from './send';
import { SessionEnded } from './session';
import type { Call } from './testing/recorder';

vi.mock('./send', { spy: true });

const server = await vi.hoisted(async () =>
  (await import('./testing/recorder')).startRecorder({
    EXPO_PUBLIC_IDENTITYSERVER_CLIENT_ID: 'app',
    EXPO_PUBLIC_IDENTITYSERVER_CLIENT_SECRET: 'hush',
  }),
);

const signIn = (access_token: string, refresh_token: string, expires_in = 3600) =>
  cacheAuthAsync({ access_token, refresh_token, token_type: 'Bearer', expires_in });
const stored = async () => [await getCachedAuthTokenAsync(), await getCachedRefreshTokenAsync()];
const failureOf = async (call: Promise<unknown>) => {
  const failure = await call.then(
    () => undefined,
    (error) => error,
  );
  expect(failure).toBeInstanceOf(RequestFailure);
  return failure as RequestFailure;
};

const TOKENS = '/identity-server/connect/token';
const isRefresh = ({ url }: Call) => url === TOKENS;
const refreshToken = ({ body }: Call) => new URLSearchParams(body).get('refresh_token');
const newTokens = (call: Call) => ({
  body: { access_token: 'new', refresh_token: `${refreshToken(call)}+`, token_type: 'Bearer', expires_in: 3600 },
});
const refused = { status: 400, body: { error: 'invalid_grant' } };

beforeEach(async () => {
  await clearAuthTokens();
  server.calls.length = 0;
  server.answer = (call) => {
    if (isRefresh(call)) return newTokens(call);
    return {
      status: call.headers.authorization === 'Bearer new' ? 200 : 401,
      body: { for: call.headers.authorization },
    };
  };
});
afterAll(server.stop);

test('a call names version, path and query, and carries the token', async () => {
  await signIn('new', 'r');
  const reply = await ApiClient.getData('/events/recommend', { limit: 5, distance: 25 }, { version: '5.6' });
  await ApiClient.getData('/health?deep', { statuses: [2] });
  await IdentityApiClient.getIDSData('/externalLogins');

  expect(reply).toMatchObject({ status: 200, data: { for: 'Bearer new' } });
  expect(server.lines()).toEqual([
    'GET /api/v5.6/events/recommend?limit=5&distance=25',
    'GET /health?deep&statuses%5B0%5D=2',
    'GET /identity-server/externalLogins',
  ]);
  const [api, , identity] = server.calls;
  expect(api?.headers).toMatchObject({
    authorization: 'Bearer new',
    bearer: 'new',
    'access-control-allow-origin': '*',
  });
  expect(identity?.headers).toMatchObject({ authorization: 'Bearer new', 'access-control-allow-origin': '*' });
  expect(identity?.headers).not.toHaveProperty('bearer');
});

test('a token that has expired is refreshed before the call', async () => {
  await signIn('old', 'r(1)', -1);
  await ApiClient.getData('/groups', null, { version: 6 });

  expect(server.lines()).toEqual([`POST ${TOKENS}`, 'GET /api/v6/groups']);
  expect(server.calls[0]).toMatchObject({
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: 'refresh_token=r%281%29&client_id=app&client_secret=hush&grant_type=refresh_token',
  });
  expect(server.calls[0]?.headers).not.toHaveProperty('authorization');
  expect(server.calls[1]?.headers).toMatchObject({ authorization: 'Bearer new', bearer: 'new' });
  expect(await stored()).toEqual(['new', 'r(1)+']);
});

test('without a refresh token an expired one signs the user out, and nothing is sent', async () => {
  await cacheAuthAsync({ access_token: 'old', expires_in: -1 });
  const failure = await failureOf(ApiClient.getData('/groups'));

  expect(failure.message).toBe('Can not find a refresh token');
  expect(server.calls).toEqual([]);
  expect(await stored()).toEqual([null, null]);
});

const form = new FormData();
form.append('image', new File(['pixels'], 'image.png', { type: 'image/png' }));

test.each([
  ['GET', '/api/v5/list?page=2', () => ApiClient.getData('/list', { page: 2 }, { version: 5 }), ''],
  ['DELETE', '/item', () => ApiClient.deleteData('/item', { why: 'old' }), '{"why":"old"}'],
  ['PUT', '/item', () => ApiClient.putData('/item', { name: 'x' }), '{"name":"x"}'],
  ['POST', '/images', () => ApiClient.postData('/images', form), 'pixels'],
])('a refused %s %s is run once more with a new token', async (method, url, call, body) => {
  await signIn('old', 'r');
  await expect(call()).resolves.toMatchObject({ status: 200 });

  expect(server.lines()).toEqual([`${method} ${url}`, `POST ${TOKENS}`, `${method} ${url}`]);
  const [first, , second] = server.calls;
  const boundary = /--axios-[\w.-]+/g;
  expect(second?.body.replace(boundary, '')).toBe(first?.body.replace(boundary, ''));
  expect(second?.body).toContain(body);
  expect(second?.headers['content-type']?.split(';')[0]).toBe(first?.headers['content-type']?.split(';')[0]);
  await ApiClient.getData('/next');
  expect(server.calls.at(-1)?.headers).toMatchObject({ authorization: 'Bearer new', bearer: 'new' });
});

test.each([
  ['', 3600, []],
  [', also of a token that was renewed just before', -1, [`POST ${TOKENS}`]],
])('a second refusal reaches the caller%s', async (_, expiresIn, before) => {
  await signIn('old', 'r', expiresIn);
  server.answer = (call) => (isRefresh(call) ? newTokens(call) : { status: 401, body: 'no' });

  expect(statusOf(await failureOf(ApiClient.getData('/groups')))).toBe(401);
  expect(server.lines()).toEqual([...before, 'GET /groups', `POST ${TOKENS}`, 'GET /groups']);
});

test('a signed-out user gets the refusal itself', async () => {
  expect(statusOf(await failureOf(ApiClient.getData('/groups')))).toBe(401);
  expect(statusOf(await failureOf(IdentityApiClient.getIDSData('/account')))).toBe(401);
  expect(server.lines()).toEqual(['GET /groups', 'GET /identity-server/account']);
});

test.each([
  ['refused for good', refused, [null, null]],
  ['failing', { status: 503, body: { error: 'busy' } }, ['old', 'r']],
  ['answered by something else', { body: '<html>' }, ['old', 'r']],
])('a refresh that is %s is the error that the caller gets', async (_name, answer, tokens) => {
  await signIn('old', 'r');
  server.answer = (call) => (isRefresh(call) ? answer : { status: 401 });
  const error = await ApiClient.getData('/groups').catch((caught) => caught);

  expect(error).toBeInstanceOf(Error);
  expect(statusOf(error)).toBe('status' in answer ? answer.status : undefined);
  expect(JSON.stringify(error)).not.toContain('hush');
  expect(await stored()).toEqual(tokens);
});

test('when the refresh before two calls fails, both go out without a token', async () => {
  await signIn('old', 'r', -1);
  server.answer = (call) => (isRefresh(call) ? { status: 503 } : { body: 'public' });

  const replies = await Promise.all([ApiClient.getData('/groups'), ApiClient.getData('/events')]);
  expect(replies).toMatchObject([{ data: 'public' }, { data: 'public' }]);
  expect(server.calls.map(({ headers }) => headers.authorization)).toEqual([undefined, undefined, undefined]);
  expect(await stored()).toEqual(['old', 'r']);
});

test.each([
  ['has expired', -1],
  ['is refused', 3600],
])('one refresh serves all calls whose token %s', async (_, expiresIn) => {
  await signIn('old', 'r', expiresIn);
  await Promise.all([ApiClient.getData('/a'), ApiClient.getData('/b'), IdentityApiClient.getIDSData('/c')]);
  expect(server.calls.filter(isRefresh).map(refreshToken)).toEqual(['r']);
});

test('a call that is refused only after the refresh takes the new token', async () => {
  await signIn('old', 'r');
  const { answer } = server;
  server.answer = async (call) => {
    if (call.url === '/late' && call.headers.authorization === 'Bearer old') await ApiClient.getData('/groups');
    return answer(call);
  };
  await expect(ApiClient.getData('/late')).resolves.toMatchObject({ data: { for: 'Bearer new' } });
  expect(server.calls.filter(isRefresh)).toHaveLength(1);
});

test.each([
  ['a sign-out', clearAuthTokens, newTokens, [null, null]],
  ['a new sign-in', () => signIn('other', 'o'), () => refused, ['other', 'o']],
])('%s during a refresh is not undone, and ends the call', async (_name, act, answer, tokens) => {
  await signIn('old', 'r');
  server.answer = async (call) => {
    if (!isRefresh(call)) return { status: 401 };
    await act();
    return answer(call);
  };
  await expect(ApiClient.getData('/groups')).rejects.toBeInstanceOf(SessionEnded);
  expect(server.lines()).toEqual(['GET /groups', `POST ${TOKENS}`]);
  expect(await stored()).toEqual(tokens);
});

test('a sign-out in the moment in which new tokens are stored is not undone either', async () => {
  await signIn('old', 'r', -1);
  let signOut: Promise<void> | undefined;
  server.answer = (call) => {
    const { get } = secretStore;
    vi.spyOn(secretStore, 'get').mockImplementationOnce(async (key) => {
      const text = await get(key);
      signOut = clearAuthTokens();
      return text;
    });
    return newTokens(call);
  };
  await expect(ApiClient.getData('/groups')).rejects.toBeInstanceOf(SessionEnded);
  await signOut;
  expect(await stored()).toEqual([null, null]);
});

test('what another tab has renewed meanwhile holds, even if this refresh is refused', async () => {
  await signIn('old', 'r', -1);
  server.answer = async (call) => {
    if (!isRefresh(call)) return {};
    await keepRenewed({ access_token: 'theirs', refresh_token: 's' });
    return refused;
  };
  await ApiClient.getData('/groups');
  expect(server.calls.at(-1)?.headers.authorization).toBe('Bearer theirs');
  expect(await stored()).toEqual(['theirs', 's']);
});

test.each<[string, (call: Call) => boolean, number, object, number]>([
  ['is refused', ({ url }) => url === '/comments', 3600, { status: 401 }, 1],
  ['is answered', ({ url }) => url === '/comments', 3600, { body: 'stored' }, 1],
  ['waits for a new token', isRefresh, -1, { status: 503 }, 0],
])('a call that %s after somebody else has signed in ends there', async (_, isLast, expiresIn, answer, sent) => {
  await signIn('old', 'r', expiresIn);
  server.answer = async (call) => {
    if (!isLast(call)) return newTokens(call);
    await clearAuthTokens();
    await signIn('other', 'o');
    return answer;
  };
  await expect(ApiClient.postData('/comments', { message: 'x' })).rejects.toBeInstanceOf(SessionEnded);
  expect(server.lines().filter((line) => line.includes('/comments'))).toHaveLength(sent);
});

test('a call that hangs ends with the session, and so keeps nobody waiting', async () => {
  await signIn('new', 'r');
  server.answer = () => undefined;
  const call = ApiClient.postData('/comments', { message: 'x' });
  await vi.waitUntil(() => server.calls.length === 1);
  await clearAuthTokens();
  await expect(call).rejects.toBeInstanceOf(SessionEnded);
});

test('only a time-out has a code, only a reply gives a response, and no failure holds a token', async () => {
  await signIn('new', 'r');
  server.answer = ({ url }) => (url === '/slow' ? undefined : { status: 409, body: { code: 'Taken' } });

  const slow = await failureOf(send({ method: 'get', url: `${server.url}/slow`, timeout: 50 }));
  const offline = await failureOf(send({ method: 'get', url: 'http://127.0.0.1:1/', timeout: 1000 }));
  const taken = await failureOf(ApiClient.postData('/names', { name: 'x' }));

  expect([slow, offline, taken].map(isTimeout)).toEqual([true, false, false]);
  expect([slow.code, offline.code, taken.code]).toEqual(['ECONNABORTED', undefined, undefined]);
  expect([slow.response, offline.response]).toEqual([undefined, undefined]);
  expect(taken.response).toMatchObject({ status: 409, data: { code: 'Taken' } });
  expect(taken.config).toEqual({ url: `${server.url}/names`, method: 'post', data: { name: 'x' } });
});

test.each([
  ['reading', () => ApiClient.getData('/profile')],
  ['writing', () => ApiClient.postData('/comments', { message: 'x' })],
  ['the identity server', () => IdentityApiClient.postIDSData('/profile/setPassword', {})],
])('a web page in place of an answer is a failure: %s', async (_, call) => {
  await signIn('new', 'r');
  server.answer = () => ({ body: '\n<!DOCTYPE html><title>Back soon</title>' });
  expect((await failureOf(call())).response).toBeUndefined();
});

test.each([403, 404])('a %i is the back end’s word only without a web page', async (status) => {
  await signIn('new', 'r');
  server.answer = () => ({ status, body: { code: 'Gone' } });
  expect(statusOf(await failureOf(ApiClient.getData('/profile')))).toBe(status);
  server.answer = () => ({ status, body: '<html><h1>nginx</h1></html>' });
  expect(statusOf(await failureOf(ApiClient.getData('/profile')))).toBeUndefined();
});

test('the identity server gets as long as the back end, and the repeat after a 401 less', async () => {
  await signIn('old', 'r');
  vi.mocked(send).mockClear();
  await IdentityApiClient.postIDSData('/profile/setPassword', {});
  const tries = vi.mocked(send).mock.calls.filter(([{ url }]) => url.endsWith('/setPassword'));
  expect(tries.map(([{ timeout }]) => timeout)).toEqual([20_000, 7000]);
});
