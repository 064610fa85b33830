import { ask, askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';

beforeEach(() => testServer.reset());

const KEY = btoa('local:');
const typed = { number: '4242424242424242', exp_month: '12', exp_year: '40', cvc: '123' };

const tokenFor = (card: Partial<typeof typed>, key = KEY) =>
  ask('/card-processor/v1/tokens', {
    method: 'POST',
    headers: { Authorization: `Basic ${key}` },
    body: new URLSearchParams(Object.entries({ ...typed, ...card }).map(([name, text]) => [`card[${name}]`, text])),
  });

test.each([
  [{}, 'Visa', '4242'],
  [{ number: '5555 5555 5555 4444' }, 'MasterCard', '4444'],
  [{ number: '378282246310005', cvc: '1234' }, 'American Express', '0005'],
  [{ number: '3566002020360505', exp_year: '2040' }, 'JCB', '0505'],
])('the card %o is read as %s', async (card, brand, last4) => {
  const { status, body } = await tokenFor(card);
  expect(status).toBe(200);
  expect(body).toMatchObject({ id: expect.stringMatching(/^tok_/), card: { brand, last4 } });
});

test.each([
  [{ number: '4242424242424241' }, 'incorrect_number'],
  [{ number: '42' }, 'incorrect_number'],
  [{ exp_month: '13' }, 'invalid_expiry_month'],
  [{ exp_year: '20' }, 'invalid_expiry_year'],
  [{ cvc: '12' }, 'invalid_cvc'],
  [{ number: '378282246310005' }, 'invalid_cvc'],
])('the card %o is refused for its %s', async (card, code) => {
  expect(await tokenFor(card)).toMatchObject({ status: 402, body: { error: { code } } });
});

test('a card can be used until its last month is over, and only apps read cards', async () => {
  const now = new Date();
  const month = (offset: number) => {
    const date = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() + offset));
    return { exp_month: String(date.getUTCMonth() + 1), exp_year: String(date.getUTCFullYear()) };
  };
  expect((await tokenFor(month(0))).status).toBe(200);
  expect((await tokenFor(month(-1))).status).toBe(402);
  expect((await tokenFor({}, btoa('somebody:'))).status).toBe(401);
});

test('no part of the world holds a card number', async () => {
  await tokenFor({});
  await tokenFor({ number: '4000000000000341' });
  const world = JSON.stringify(await testServer.world());
  expect(world).toContain('tok_');
  expect(world).not.toMatch(/4242424242|0000000000341/);
});

test('a login link opens the payout account once', async () => {
  const link = async () => (await askAs('organiser', 'GET 5.2/accounts/loginLink')).body;
  const [first, second] = [await link(), await link()];
  expect(await ask(first)).toMatchObject({ status: 200, body: expect.stringContaining('Your payouts') });
  expect(await ask(first)).toMatchObject({ status: 410, body: expect.stringContaining('has ended') });
  expect((await ask(second)).status).toBe(200);
});

const { origin } = new URL(process.env.EXPO_PUBLIC_API_URL ?? '');
const signUp = (fields: object, init: RequestInit = {}) => {
  const query = new URLSearchParams({
    client_id: 'quorvel-app',
    state: 'k3x9',
    redirect_uri: `${origin}/payment/add-payout/return`,
    ...fields,
  });
  return fetch(`${origin}/card-processor/express/oauth/authorize?${query}`, { redirect: 'manual', ...init });
};

test('the sign-up leads back to the app alone, with a code and the state', async () => {
  const answer = { method: 'POST', body: new URLSearchParams({ told: 'everything' }) };
  expect(await (await signUp({ 'stripe_user[first_name]': '<b>Maya' })).text()).toContain('Welcome, &lt;b&gt;Maya');
  const reply = await signUp({}, answer);
  expect(reply.status).toBe(303);
  expect(reply.headers.get('Location')).toMatch(/\/payment\/add-payout\/return\?code=ac_\w+&state=k3x9$/);

  for (const fields of [{ redirect_uri: 'https://elsewhere.example' }, { client_id: 'other' }])
    for (const init of [{}, answer]) expect((await signUp(fields, init)).status).toBe(400);
});
