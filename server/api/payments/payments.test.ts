/*
 * Exercises charges, cards, payout accounts, payouts and access rules, partly through HTTP calls
 * and partly by calling the world's functions directly. Both ways work on the same world, so a
 * test can plant tokens, codes or payments there and then read the effect through the API. The
 * world is reset before each test, which lets tests cancel events or replace the payments without
 * disturbing one another.
 */
import { ask } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { charge, refundPayment, saleOfEvent } from '@server/world/payments';
import { beforeEach, expect, test } from 'vitest';
import { EOrderStatus } from '@/foundation/enums';

beforeEach(() => testServer.reset());

/**
 * Signs in once and returns one function per HTTP method, all sharing the token.
 */
async function as(name: string) {
  const { access_token: token } = await testServer.signIn(`${name}@quorvel.test`);
  // The outer call fixes the method and a default body. GET has no default, so its requests go out
  // without JSON, while the others send an empty object unless a body is given.
  const call =
    (method: string, json?: object) =>
    (path: string, given: object | undefined = json) =>
      ask(`/api/v${path}`, { token, method, ...(given && { json: given }) });
  return { get: call('GET'), post: call('POST', {}), put: call('PUT', {}), remove: call('DELETE', {}) };
}

/**
 * Picks the first event with a product that user 1 owns, and throws if there is none, so that a
 * change in the seed data fails with a clear message.
 */
async function firstSale() {
  const world = await testServer.world();
  const event = world.events.find(({ ownerId, product }) => ownerId === 1 && product);
  if (!event) throw new Error('Maya sells nothing.');
  return { world, event, sale: saleOfEvent(world, event) };
}

test('a saved card is charged as it behaves, and only by its owner', async () => {
  const { world, sale } = await firstSale();
  const pay = (userId: number, sourceId: string) =>
    charge(world, { userId, sourceId, amount: 1000, quantity: 1, sale });
  expect(pay(2, 'card_2_4242').status).toBe(EOrderStatus.Succeeded);
  expect(pay(2, 'card_2_0341')).toMatchObject({ status: EOrderStatus.Failed, message: 'Your card was declined.' });
  expect(pay(3, 'card_3_9995').message).toBe('Your card has insufficient funds.');
  // A card of user 3 is refused for user 2 by an exception, unlike a declined charge, which
  // returns a payment with status Failed.
  expect(() => pay(2, 'card_3_4444')).toThrow('400');

  const leo = await as('player');
  const { items } = (await leo.get('5.5/users/2/payments')).body;
  // Two charges of 1000 were tried for user 2, but the declined one is left out of the list, so
  // one remains.
  expect(items.filter(({ amount }: { amount: number }) => amount === 1000)).toHaveLength(1);
});

test('cards are read, chosen and removed by their owner alone', async () => {
  const leo = await as('player');
  const card = { source: 'tok_1', name: 'LEO', postalCode: '90026', vendorType: 0 };
  const world = await testServer.world();
  world.cardTokens.push({ id: 'tok_1', brand: 'JCB', last4: '0505' });
  const { body: saved } = await leo.post('5.2/cards', card);
  // The first call used up the token, so the same request now fails.
  expect((await leo.post('5.2/cards', card)).status).toBe(400);
  const ids = async (query: string) =>
    (await leo.get(`5.2/cards?vendorType=0${query}`)).body.map(({ id }: { id: string }) => id);
  // The newly saved card comes first, ahead of the older ones.
  expect(await ids('&limit=2')).toEqual([saved.id, 'card_2_4242']);
  expect(await ids(`&startingAfter=${saved.id}`)).toEqual(['card_2_4242', 'card_2_0341']);

  const choose = async (source: string) => (await leo.put('5.2/customers', { customerType: 0, source })).status;
  expect([await choose('card_3_4444'), await choose(saved.id)]).toEqual([404, 200]);
  expect((await leo.remove('5.2/cards?CardId=card_3_4444&vendorType=0')).status).toBe(404);
  expect((await leo.remove(`5.2/cards?CardId=${saved.id}&vendorType=0`)).body).toBe(true);
  // The removed card was the default, so the default has moved to a card that is left.
  expect((await leo.get('5.2/customers?customerType=0')).body).toEqual({ defaultSourceId: 'card_2_4242' });
});

test('an organiser keeps the payout account while an event is to be paid for', async () => {
  const maya = await as('organiser');
  expect((await maya.remove('5.2/accounts/deauthorize')).status).toBe(409);
  // Cancelled events no longer hold the account back, so the same call now succeeds.
  for (const event of (await testServer.world()).events) event.isCanceled = true;
  expect((await maya.remove('5.2/accounts/deauthorize')).body).toBe(true);
  // Without an account, reading it gives an empty answer, whereas the balance needs one and gives
  // 404.
  expect((await maya.get('5.2/accounts')).status).toBe(204);
  expect((await maya.get('5.2/balances')).status).toBe(404);

  const grant = { code: 'ac_1', vender: 0 };
  // The code is planted with a disabled_reason, which later makes card_payments read 'inactive'.
  (await testServer.world()).payoutCodes.push({
    code: 'ac_1',
    requirements: { disabled_reason: 'x', currently_due: [] },
  });
  expect((await maya.post('5.2/accounts/authorize', grant)).body).toMatchObject({ token_type: 'bearer' });
  expect((await maya.post('5.2/accounts/authorize', grant)).status).toBe(400);
  expect((await maya.get('5.2/accounts')).body.capabilities.card_payments).toBe('inactive');
});

test('payments are paid out after a week, on the chosen day, and past payouts stay', async () => {
  const maya = await as('organiser');
  const { world, sale } = await firstSale();
  const [payment] = world.payments;
  if (!payment) throw new Error('Nothing was paid.');
  // Copies a seeded payment under a new id and date, sold by Maya. Each one is worth 1000 less the
  // fee of 100, hence the payouts of 900.
  const paid = (id: number, onCreated: string) => ({ ...payment, id, sale, onCreated, amount: 1000, fee: 100 });
  // Cut to 19 characters, the time loses its milliseconds and zone and has the same form as the
  // dates below.
  const today = new Date().toISOString().slice(0, 19);
  // A Thursday, and a Tuesday.
  world.payments = [paid(1, '2026-01-01T12:00:00'), paid(2, '2026-01-06T12:00:00'), paid(3, today)];
  const payouts = async () => (await maya.get('5.2/payouts')).body;
  // A week after Thursday 1 January is the 8th, and the next Monday is the 12th. A week after
  // Tuesday the 6th is the 13th, and the next Monday is the 19th. Today's payment is not due yet.
  const before = [
    { arrivalDate: '2026-01-19T19:00:00', amount: 900 },
    { arrivalDate: '2026-01-12T19:00:00', amount: 900 },
  ];
  expect(await payouts()).toEqual(before);

  const schedule = (weekly_anchor: string) => ({
    accountSettingsPayoutsScheduleOptions: { interval: 'weekly', weekly_anchor },
  });
  expect((await maya.put('5.2/accounts', schedule('someday'))).status).toBe(400);
  expect((await maya.put('5.2/accounts', schedule('friday'))).body.payoutSchedule.weekly_anchor).toBe('friday');
  // Payment 1 was paid out already, so its payout stays, and its 900 is set against the 900 that
  // came in today, which leaves 0.
  refundPayment(world, 1);
  expect(await payouts()).toEqual(before);
  // What came in today, less what was given back after its payout.
  expect((await maya.get('5.2/balances')).body).toEqual({ available: [{ amount: 0, currency: 'usd' }] });
});

test('nobody sees what others have paid or sold', async () => {
  const leo = await as('player');
  const { event } = await firstSale();
  for (const path of ['payments', 'products', `products/${event.id}`, `products/${event.id}/payments`])
    expect((await leo.get(`5.5/users/1/${path}`)).status, path).toBe(403);
  // Under his own id Leo passes the guard, but the product is not among his, hence 404 instead of
  // 403.
  expect((await leo.get(`5.5/users/2/products/${event.id}`)).status).toBe(404);
  const others = (await testServer.world()).payments.find(({ userId }) => userId !== 2);
  const wish = { paymentId: others?.id, paymentStatus: 2 };
  expect((await leo.put('5.2/payments/updateRefund', wish)).status).toBe(404);
});
