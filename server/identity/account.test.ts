/*
 * Checks accounts from the outside: registering, mailed codes, passwords, changed addresses,
 * logins of outside providers, and which sessions and chats end when one of these changes. Calls
 * go over HTTP, while codes are read from the mails stored in the world, as no real mail is sent
 * to the tests. Several tests move the clock forward instead of waiting, and others send calls at
 * once to show that the rules hold in whatever order they are handled.
 */
import { ask, grant, signIn } from '@server/testing/ask';
import { askChat, chatTokenOf, connectChat } from '@server/testing/chat';
import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { makeExternalToken } from './external-token';

beforeEach(() => testServer.reset());
// Some tests move the clock; left in place, it would shift the expiry times in the tests that
// follow.
afterEach(() => vi.useRealTimers());

const PLAYER = 'player@quorvel.test';
const MINUTE = 60_000;

const tell = (path: string, json: object, token = '') => ask(`/identity-server/${path}`, { json, token });
const tokenOf = async (email: string) => (await testServer.signIn(email)).access_token;
const account = async (token: string) => (await ask('/identity-server/account', { token })).body;

/** The code in the newest mail to an address. */
async function mailedCode(address: string): Promise<string> {
  // New mails are added at the end, so the last match carries the valid code. Without a mail or
  // six digits the result is "no code", and the assertion in the test fails instead of this
  // helper.
  const { mails } = await testServer.world();
  return mails.findLast(({ to }) => to === address)?.text.match(/\d{6}/)?.[0] ?? 'no code';
}

/**
 * Gives a code that is well formed but surely different: 000041 becomes 000042, and 999999 wraps
 * round to 000000 so that it keeps six digits.
 */
const wrong = (code: string) => String((Number(code) + 1) % 1_000_000).padStart(6, '0');

const register = (email: string, password = 'secret12', confirmpassword = password) =>
  tell('account/register', { email, password, confirmpassword });

test('whoever registers can sign in, and nobody registers an address twice', async () => {
  // Sent together and differing only in case, so the check for a taken address and the creation
  // must not be interrupted by each other. Which of the two wins is left open.
  const both = await Promise.all([register('kim@mail.test'), register('KIM@mail.test')]);
  expect(both.map(({ status }) => status).toSorted()).toEqual([200, 400]);
  expect(both).toContainEqual(expect.objectContaining({ body: { id: expect.any(String) } }));
  expect((await register('kim@mail.test')).body).toMatchObject([{ code: 'DuplicateUserName' }]);

  const { body: tokens } = await signIn('Kim@mail.test', 'secret12');
  expect(await account(tokens.access_token)).toMatchObject({ emailConfirmed: false, hasPassword: true });
});

// Each row breaks one rule: a malformed address, seven characters where eight pass, no digit, and
// a confirmation that differs.
test.each([
  ['no address', 'secret12', 'secret12'],
  ['kim@mail.test', 'secret1', 'secret1'],
  ['kim@mail.test', 'secretsecret', 'secretsecret'],
  ['kim@mail.test', 'secret12', 'secret13'],
])('registering %s with the passwords %s and %s is refused', async (...fields) => {
  expect((await register(...fields)).status).toBe(400);
  // A refusal must also leave no account behind that could be signed in to.
  expect((await signIn(fields[0], fields[1])).status).toBe(400);
});

const forget = () => tell('account/forgotPassword', { email: PLAYER });
const reset = async (code: string, password = 'renewed1') =>
  (await tell('account/resetPassword', { email: PLAYER, password, code })).body;
const refusedCode = [expect.objectContaining({ code: 'InvalidToken' })];

test('a mailed code opens the way to a new password once, and closes every other', async () => {
  // A session from before the reset, used at the end to show that the reset closes it.
  const before = await tokenOf(PLAYER);
  expect((await tell('account/forgotPassword', { email: 'nobody@quorvel.test' })).status).toBe(400);
  await forget();
  const code = await mailedCode(PLAYER);
  // The order matters: neither a wrong guess nor a password that is too weak uses the code up, so
  // the third attempt still succeeds. Only success spends it.
  expect(await reset(wrong(code))).toEqual(refusedCode);
  expect(await reset(code, 'short1')).toMatchObject([{ code: 'WeakPassword' }]);
  expect(await reset(code)).toBe(true);
  expect(await reset(code, 'again123')).toEqual(refusedCode);

  expect((await signIn(PLAYER)).body.error_description).toBe('invalid_username_or_password');
  expect((await signIn(PLAYER, 'renewed1')).status).toBe(200);
  expect((await ask('/identity-server/account', { token: before })).status).toBe(401);
});

// Whoever knows the old password could try to keep access by acting at the very moment of the
// reset. Neither a session nor a password change made with it may survive.
test('what begins with the old password does not outlive a reset', async () => {
  const before = await tokenOf(PLAYER);
  await forget();
  const code = await mailedCode(PLAYER);
  // The first two results are skipped, as the order of handling decides how the password change
  // ends. What counts is the state afterwards.
  const [, , ...signedIn] = await Promise.all([
    reset(code),
    tell('profile/setPassword', { oldPassword: 'quorvel1', newPassword: 'stolen12' }, before),
    ...Array.from({ length: 5 }, () => signIn(PLAYER)),
  ]);
  // A sign-in handled before the reset got a token that must be dead by now. One handled after it
  // got none, and the placeholder "none" gives 401 as well.
  for (const { body } of signedIn)
    expect((await ask('/identity-server/account', { token: body.access_token ?? 'none' })).status).toBe(401);
  expect((await signIn(PLAYER, 'renewed1')).status).toBe(200);
});

// Anyone can register with an address that is not theirs. The first reset by mail proves who owns
// it, so what was linked before that proof is dropped, and what is linked afterwards is kept.
test('whoever has registered under the address of another loses every way in when its owner comes', async () => {
  const stranger = { provider: 'Google', subject: 'stranger' } as const;
  await register('kim@mail.test');
  const login = { loginProvider: 'Google', providerKey: 'stranger', externalToken: makeExternalToken(stranger) };
  expect((await tell('externalLogins/linkLogin', login, await tokenOf('kim@mail.test'))).status).toBe(200);
  // Signs in through the provider and tells which address the account behind that login has.
  const signedInAs = async () => (await account((await external(stranger)).body.access_token)).email;
  expect(await signedInAs()).toBe('kim@mail.test');

  const renew = async (password: string) => {
    await tell('account/forgotPassword', { email: 'kim@mail.test' });
    const code = await mailedCode('kim@mail.test');
    expect((await tell('account/resetPassword', { email: 'kim@mail.test', password, code })).body).toBe(true);
  };
  await renew('renewed1');
  // The stranger's login still works at the provider, but it now leads to an account without an
  // address instead of Kim's.
  expect(await signedInAs()).toBe('');

  // From now on the address is hers, and so is what she links.
  const own = { provider: 'Google', subject: 'kim' } as const;
  const { access_token: token } = (await signIn('kim@mail.test', 'renewed1')).body;
  await tell(
    'externalLogins/linkLogin',
    { ...login, providerKey: 'kim', externalToken: makeExternalToken(own) },
    token,
  );
  // The second reset finds an address that is already proven, so the login linked since then must
  // survive it.
  await renew('renewed2');
  expect((await account((await external(own)).body.access_token)).email).toBe('kim@mail.test');
});

const readChat = async (token: string) =>
  (await askChat({ token }, 'POST /channels/messaging/group-101/query', {})).status;

test('a chat token ends with the session that asked for it', async () => {
  // Two sessions of the same user, each with a chat token of its own, so that ending one can be
  // told apart from ending both.
  const sessions = [await testServer.signIn(PLAYER), await testServer.signIn(PLAYER)];
  const chats = await Promise.all(
    sessions.map(async ({ access_token: token }) => (await ask('/api/v5.2/users/2/chat', { token })).body),
  );
  const statuses = () => Promise.all(chats.map(readChat));
  expect(await statuses()).toEqual([200, 200]);
  await ask('/identity-server/connect/revocation', {
    method: 'POST',
    headers: { Authorization: `Basic ${btoa('quorvel-app:local')}` },
    body: new URLSearchParams({ token: sessions[0]?.refresh_token ?? '' }),
  });
  // Only the chat token asked for with the revoked session stops working.
  expect(await statuses()).toEqual([401, 200]);
});

test('a new password also ends the chat of whoever knew the old one', async () => {
  const token = await chatTokenOf('player', 2);
  // The connection is opened before the reset, to show that an open chat is closed too and not
  // merely refused at the next call.
  const { closed, said } = await connectChat({ token, userId: 2 });

  await forget();
  await reset(await mailedCode(PLAYER));
  expect(await readChat(token)).toBe(401);
  // Waits for the server to close the connection; only then is the last message certain to have
  // arrived.
  await closed;
  expect(said.at(-1)).toContain('"code":40');
  expect(await readChat(await chatTokenOf('player', 2))).toBe(200);
});

test('a code ends with the next one, with time, and with too many guesses', async () => {
  await forget();
  const first = await mailedCode(PLAYER);
  await forget();
  const second = await mailedCode(PLAYER);
  // Codes are random, so two in a row can be equal, and then the first would rightly work. The
  // check is skipped in that rare case.
  if (first !== second) expect(await reset(first)).toEqual(refusedCode);

  // Only `Date` is faked, so real timers and network calls go on working. Sixteen minutes are more
  // than a code lasts.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 16 * MINUTE });
  expect(await reset(second)).toEqual(refusedCode);

  await forget();
  const third = await mailedCode(PLAYER);
  // Five wrong guesses spend the code, so even the right one is refused afterwards.
  for (let tries = 0; tries < 5; tries++) expect(await reset(wrong(third))).toEqual(refusedCode);
  expect(await reset(third)).toEqual(refusedCode);
});

// Each code allows five guesses, so unlimited new codes would mean unlimited guesses. The number
// of codes for one address is therefore limited as well.
test('asking for ever new codes does not allow ever more guesses', async () => {
  let guesses = 0;
  // Ends when a new code is refused. The bound of 100 keeps the loop finite if that never happens,
  // and the check after it then fails.
  while (guesses < 100 && (await forget()).status === 200)
    for (let tries = 0; tries < 5; tries++, guesses++) await reset(wrong(await mailedCode(PLAYER)));
  expect(guesses).toBeLessThan(100);
  // The limit belongs to one address: another person can still ask for a code.
  expect((await tell('account/forgotPassword', { email: 'parent@quorvel.test' })).status).toBe(200);

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 16 * MINUTE });
  await forget();
  expect(await reset(await mailedCode(PLAYER))).toBe(true);
});

test('passwords cannot be guessed on and on, and whoever mistypes is soon let in again', async () => {
  // Of twelve wrong passwords sent at once, ten are answered with 400 and two with 429, so calls
  // in parallel cannot slip past the count.
  const guesses = await Promise.all(Array.from({ length: 12 }, (_, guess) => signIn(PLAYER, `wrong${guess}`)));
  expect(guesses.map(({ status }) => status).toSorted()).toEqual([...Array(10).fill(400), 429, 429]);
  // Signs in without a password, so it works although the account is blocked for guessing.
  const token = await tokenOf(PLAYER);
  // The old password asked for here counts towards the same limit; otherwise this call would offer
  // another way to guess.
  expect((await tell('profile/setPassword', { oldPassword: 'wrong', newPassword: 'renewed1' }, token)).status).toBe(
    429,
  );
  // While blocked, even the right password is refused, so the answer does not reveal that it was
  // right.
  expect((await signIn(PLAYER)).status).toBe(429);
  expect((await signIn('parent@quorvel.test')).status).toBe(200);

  // A reset by mail lifts the block at once, as the owner has proven who they are.
  await forget();
  await reset(await mailedCode(PLAYER));
  expect((await signIn(PLAYER, 'renewed1')).status).toBe(200);

  // The default password of `signIn` is the old one, which the reset has made wrong, so these are
  // ten new failures.
  for (let guess = 0; guess < 10; guess++) await signIn(PLAYER);
  expect((await signIn(PLAYER, 'renewed1')).status).toBe(429);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 5 * MINUTE });
  expect((await signIn(PLAYER, 'renewed1')).status).toBe(200);
});

test('a password is changed with the old one only; the first needs none', async () => {
  const token = await tokenOf(PLAYER);
  const set = async (fields: object, as = token) => (await tell('profile/setPassword', fields, as)).status;
  // A missing, an empty and a wrong old password are each refused, as this account has one.
  expect(await set({ newPassword: 'renewed1' })).toBe(400);
  expect(await set({ oldPassword: '', newPassword: 'renewed1' })).toBe(400);
  expect(await set({ oldPassword: 'quorvel2', newPassword: 'renewed1' })).toBe(400);
  // A second session of the same user, which the change must end while the one that makes it goes
  // on.
  const elsewhere = await tokenOf(PLAYER);
  expect(await set({ oldPassword: 'quorvel1', newPassword: 'renewed1' })).toBe(200);
  expect((await signIn(PLAYER, 'renewed1')).status).toBe(200);
  // The other devices are signed out.
  const statusOf = async (as: string) => (await ask('/identity-server/account', { token: as })).status;
  expect([await statusOf(token), await statusOf(elsewhere)]).toEqual([200, 401]);

  // An account opened through a provider has no password yet, and its address counts as confirmed
  // because the provider vouches for it.
  const { access_token: ava } = (await external({ provider: 'Google', subject: 'ava', email: 'ava@mail.test' })).body;
  expect(await account(ava)).toEqual({ email: 'ava@mail.test', emailConfirmed: true, hasPassword: false });
  // An empty old password is not the same as none: it is refused even where there is no password
  // to compare it with.
  expect(await set({ oldPassword: '', newPassword: 'renewed1' }, ava)).toBe(400);
  expect(await set({ newPassword: 'renewed1' }, ava)).toBe(200);
  expect((await signIn('ava@mail.test', 'renewed1')).status).toBe(200);
});

test('a new address must be free, stands with the user’s contacts, and counts as verified only with its code', async () => {
  const token = await tokenOf(PLAYER);
  const change = async (email: string) =>
    (await ask('/api/v1.1/profile/changeEmail', { token, json: { email } })).status;
  const confirm = async (code: string) => (await tell('profile/confirmEmail', { code }, token)).status;
  // Asks for a code while the old address still stands, to show later that it does not confirm the
  // new one.
  await tell('profile/sendVerificationEmail', {}, token);
  const old = await mailedCode(PLAYER);
  // Another account has this address in lower case, so the change is refused as taken; the
  // malformed one below gets a 422 instead.
  expect(await change('Parent@quorvel.test')).toBe(400);
  expect(await change('no address')).toBe(422);
  expect(await change('leo@mail.test')).toBe(200);
  expect(await account(token)).toMatchObject({ email: 'leo@mail.test', emailConfirmed: false });
  // The address is also copied into the member lists of the groups. Comparing the whole set with a
  // single address shows that no copy kept the old one.
  const { members } = await testServer.world();
  const contacts = members.flatMap(({ memberUsers }) => memberUsers).filter(({ firstName }) => firstName === 'Leo');
  expect(new Set(contacts.map(({ email }) => email))).toEqual(new Set(['leo@mail.test']));

  expect(await confirm(old)).toBe(400);
  await tell('profile/sendVerificationEmail', {}, token);
  expect(await confirm(await mailedCode('leo@mail.test'))).toBe(200);
  expect(await account(token)).toMatchObject({ emailConfirmed: true });
});

/**
 * Leaves the `email` field out unless one is given; an empty string is sent as such, which the
 * tests below tell apart.
 */
const external = (person: Parameters<typeof makeExternalToken>[0], email?: string) =>
  grant({
    grant_type: 'external',
    provider: person.provider,
    external_token: makeExternalToken(person),
    ...(email !== undefined && { email }),
  });

test('a provider’s token says who signs in; an address told beside it opens no account', async () => {
  const rosa = { provider: 'Facebook', subject: 'rosa' } as const;
  // The address is merely claimed here, not vouched for by the provider's token, so it must not
  // lead into the player's account.
  expect((await external(rosa, PLAYER)).body.error_description).toBe('User with specified email already exists');
  const { body: tokens } = await external(rosa, '');
  expect(await account(tokens.access_token)).toMatchObject({ email: '' });
  // Rosa has an account by now and is recognised by the token alone, so the claimed address no
  // longer matters.
  expect((await external(rosa, PLAYER)).status).toBe(200);
  expect((await testServer.world()).accounts).toHaveLength(6);

  // Keeps header and signature of a real token and swaps the content for one that names Leo's
  // login and expires far in the future, so only the signature can give it away.
  const [header, , signature] = makeExternalToken(rosa).split('.');
  const forged = btoa(JSON.stringify({ iss: 'Google', sub: 'google-leo', exp: 9e9 }));
  // The last token is genuine but comes from Facebook, so it must not count when presented as one
  // from Google.
  for (const external_token of ['', 'a.b.c', `${header}.${forged}.${signature}`, makeExternalToken(rosa)])
    expect(await grant({ grant_type: 'external', provider: 'Google', external_token })).toMatchObject({
      status: 400,
      body: { error: 'invalid_grant' },
    });
  const late = makeExternalToken(rosa);
  // A provider's token is accepted for a limited time; after 61 minutes it has expired.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 61 * MINUTE });
  expect((await grant({ grant_type: 'external', provider: 'Facebook', external_token: late })).status).toBe(400);
});

test('outside logins are linked by their owner, to one account, and the last way in stays', async () => {
  const { access_token: token } = (await external({ provider: 'Google', subject: 'ava', email: 'ava@mail.test' })).body;
  const change = async (
    what: 'linkLogin' | 'removeLogin',
    loginProvider: string,
    providerKey: string,
    proof?: string,
  ) => (await tell(`externalLogins/${what}`, { loginProvider, providerKey, externalToken: proof }, token)).status;
  const facebook = (subject: string) => makeExternalToken({ provider: 'Facebook', subject });

  // Ava has neither a password nor a second login, so without this one she could not get in again.
  expect(await change('removeLogin', 'Google', 'ava')).toBe(400);
  // Linking needs a token from the provider for the same subject: without one, or with one for
  // somebody else, the answer is 403.
  expect(await change('linkLogin', 'Facebook', 'ava-f')).toBe(403);
  expect(await change('linkLogin', 'Facebook', 'ava-f', facebook('somebody'))).toBe(403);
  // The proof is valid, but this login already belongs to another account.
  expect(await change('linkLogin', 'Facebook', 'facebook-maya', facebook('facebook-maya'))).toBe(400);
  expect(await change('linkLogin', 'Facebook', 'ava-f', facebook('ava-f'))).toBe(200);
  expect((await ask('/identity-server/externalLogins', { token })).body).toEqual({
    currentLogins: [
      { loginProvider: 'Google', providerKey: 'ava' },
      { loginProvider: 'Facebook', providerKey: 'ava-f' },
    ],
    canRemoveCurrentLogin: true,
  });

  // Somebody else's login is answered as not found, and nothing is removed from their account.
  expect(await change('removeLogin', 'Facebook', 'facebook-maya')).toBe(404);
  expect(await change('removeLogin', 'Google', 'ava')).toBe(200);
  // With Google gone, Facebook has become the last way in and is kept for the same reason as
  // Google at the start.
  expect(await change('removeLogin', 'Facebook', 'ava-f')).toBe(400);
});
