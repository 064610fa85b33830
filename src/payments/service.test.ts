/*
 * Runs the payment service against a test server whose world of people, cards, events and payments
 * can be read and changed directly. Some tests check the request lines or the handling of empty
 * answers; the others follow cards, refunds and payouts through several calls. Each starts from a
 * fresh world with the player signed in, and those about selling switch to the organiser.
 */
import { testServer } from '@server/testing/server';
import { charge, refundPayment, saleOfEvent } from '@server/world/payments';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { beforeEach, expect, test } from 'vitest';
import { EOrderStatus, EPaymentStatus } from '@/foundation/enums';
import { statusOf } from '@/foundation/http/failure';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import type { CardInfo } from './records';
import { PaymentService } from './service';

// The reset comes first, so that the sign-in belongs to the new world and nothing a test changed
// reaches the next one.
beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
});

// Each row pairs the expected request line, which is also the test's name, with the call that
// should send it. The card id containing "&a=b" proves that values are escaped and can't add a
// parameter of their own.
test.each([
  ['GET /api/v5.2/cards?limit=10&vendorType=0', () => PaymentService.getCard({ limit: 10 })],
  ['DELETE /api/v5.2/cards?CardId=card_1%26a%3Db&vendorType=0', () => PaymentService.deleteCard('card_1&a=b')],
  ['GET /api/v5.5/users/2/payments?limit=20', () => PaymentService.getPaymentsByUserId(2)],
  ['GET /api/v5.5/users/2/products?page=2&limit=20&recordCount=31', () => PaymentService.getProductsByUserId(2, 2, 31)],
  ['GET /api/v5.5/users/2/products/204/payments?limit=9999', () => PaymentService.getProductPayments(2, 204)],
])('%s', async (line, call) => {
  // The answer's content doesn't matter here; only the recorded request is compared.
  testServer.answer('/api', true);
  await call();
  expect(testServer.calls().map(({ method, path }) => `${method} ${path}`)).toEqual([line]);
});

test('an empty response is a failure, except where it is a valid result', async () => {
  // The 11 matches the calls below: five that reject, two that give null, one for the cards and
  // three for lists.
  testServer.answer('/api', null, 11);
  const { getBalance, getPayouts, deauthorize, getFees, getProductDetails } = PaymentService;
  const { getCustomer, getAccount, getPaymentsByUserId, getProductsByUserId, getProductPayments } = PaymentService;
  // The methods are called detached from `PaymentService`, so they must not rely on `this`.
  // `getProductDetails` is wrapped only because it needs arguments.
  for (const call of [getBalance, getPayouts, deauthorize, getFees, () => getProductDetails(2, 204)])
    await expect(call()).rejects.toThrow('null response');
  for (const call of [getCustomer, getAccount]) expect(await call()).toBeNull();
  expect(await PaymentService.getCard({})).toEqual([]);
  for (const call of [getPaymentsByUserId, getProductsByUserId, getProductPayments])
    expect(await call(2, 204)).toMatchObject({ items: [], metaData: { hasNextPage: false } });
});

test('the error of a card request does not contain what was typed', async () => {
  const card = { cardNumber: '4242424242424241', expMonth: 12, expYear: 40, cvc: '123' };
  // The catch turns the error into a value that can be inspected. Should the call succeed, its
  // result lands here instead and the status check fails.
  const failure = await PaymentService.createCardToken(card).catch((error) => error);
  expect(statusOf(failure)).toBe(402);
  // An error's own `message` isn't enumerable and `JSON.stringify` would skip it, so it is added
  // by hand.
  expect(JSON.stringify({ ...failure, message: failure.message })).not.toMatch(/42424242|cvc/);
});

test('cards are read, chosen and removed by their owner alone', async () => {
  const { addCard, deleteCard, getCard, getCustomer, updateDefaultCard } = PaymentService;
  const card = { source: 'tok_1', name: 'LEO', postalCode: '90026' };
  // The token has to exist in the world before `addCard` can use it. It works once: the second
  // attempt is refused with 400.
  (await testServer.world()).cardTokens.push({ id: 'tok_1', brand: 'JCB', last4: '0505' });
  const saved = await addCard(card);
  expect(await refusal(addCard(card))).toBe(400);
  const ids = (cards: CardInfo[]) => cards.map(({ id }) => id);
  expect(ids(await getCard({ limit: 2 }))).toEqual([saved.id, 'card_2_4242']);
  // `startingAfter` leaves out the named card itself and continues with the ones after it.
  expect(ids(await getCard({ startingAfter: saved.id }))).toEqual(['card_2_4242', 'card_2_0341']);

  // Someone else's card is answered with 404, just like one that doesn't exist.
  expect(await refusal(updateDefaultCard('card_3_4444'))).toBe(404);
  expect(await updateDefaultCard(saved.id)).toEqual({ defaultSourceId: saved.id });
  expect(await refusal(deleteCard('card_3_4444'))).toBe(404);
  await deleteCard(saved.id);
  // Deleting the default card makes another saved card the default, rather than leaving none.
  expect(await getCustomer()).toEqual({ defaultSourceId: 'card_2_4242' });
});

/**
 * Finds an event of the organiser that has a product, and its sale. The world returned is the live
 * one, so charges and edits made to it show up in later service calls.
 */
async function firstSale() {
  const world = await testServer.world();
  const event = world.events.find(({ ownerId, product }) => ownerId === ORGANISER && product);
  if (!event) throw new Error('Maya sells nothing.');
  return { world, event, sale: saleOfEvent(world, event) };
}

test('a saved card is charged as it behaves, and only by its owner', async () => {
  const { world, sale } = await firstSale();
  // Charges in the world directly, without the service. A refusal by the card comes back as a
  // failed order with a message, whereas a card of another user throws.
  const pay = (userId: number, sourceId: string) =>
    charge(world, { userId, sourceId, amount: 1234, quantity: 1, sale });
  expect(pay(PLAYER, 'card_2_4242').status).toBe(EOrderStatus.Succeeded);
  expect(pay(PLAYER, 'card_2_0341')).toMatchObject({
    status: EOrderStatus.Failed,
    message: 'Your card was declined.',
  });
  expect(pay(PARENT, 'card_3_9995').message).toBe('Your card has insufficient funds.');
  expect(() => pay(PLAYER, 'card_3_4444')).toThrow('400');

  const { items } = await PaymentService.getPaymentsByUserId(PLAYER);
  // The player tried three times with this amount, and only the charge that succeeded is listed.
  expect(items.filter(({ amount }) => amount === 1234)).toHaveLength(1);
});

test('a player asks for money back, and the organiser gives it', async () => {
  const sold = (await testServer.world()).payments.find(
    ({ userId, sale, status }) => userId === PLAYER && sale.sellerId === ORGANISER && status === EPaymentStatus.Paid,
  );
  const productId = sold?.sale.productId ?? 0;
  // Reads anew on each call, so the same function shows the payment before and after the refund.
  // It works only while the player is signed in.
  const paid = async () => (await PaymentService.getPaymentsByUserId(PLAYER)).items.find(({ id }) => id === sold?.id);
  const payment = await paid();
  if (!payment) throw new Error('Nothing was paid.');
  expect(payment).toMatchObject({ paymentStatus: EPaymentStatus.Paid, card: { brand: 'Visa', last4Digits: '4242' } });
  await PaymentService.requestRefund(payment.id);
  await PaymentService.cancelRefundRequest(payment.id);
  // The first cancellation made the payment an ordinary paid one again, so there is nothing left
  // to cancel. The request is then repeated, because the organiser's part expects to find it open.
  expect(await refusal(PaymentService.cancelRefundRequest(payment.id))).toBe(400);
  await PaymentService.requestRefund(payment.id);

  await signInAs('organiser');
  const product = (await PaymentService.getProductsByUserId(ORGANISER)).items.find(({ id }) => id === productId);
  // Takes the totals and the payments together, so that the states before and after the refund can
  // be compared.
  const read = async () => {
    const { items } = await PaymentService.getProductPayments(ORGANISER, productId);
    const details = await PaymentService.getProductDetails(ORGANISER, productId);
    return { details, items, sale: items.find(({ id }) => id === payment.id) };
  };
  const before = await read();
  expect(before.items).toHaveLength(product?.chargeCount ?? 0);
  const times = before.items.map(({ onCreated }) => onCreated);
  // Sorting ascending and reversing gives newest first, the order expected from the server.
  expect(times).toEqual(times.toSorted().reverse());
  expect(before.sale).toMatchObject({ user: { firstName: 'Leo' }, status: EPaymentStatus.RefundRequested });
  const { amount } = (await PaymentService.getBalance()).available[0] ?? {};

  await PaymentService.refund(ORGANISER, productId, payment.id);
  const { details, sale } = await read();
  expect(sale?.status).toBe(EPaymentStatus.Refunded);
  // Equality with this one amount also shows that the product had no refunds before.
  expect(details.refundIssued).toBe(payment.amount);
  expect(details.total).toBe(details.paymentReceived - details.refundIssued - details.transactionCost);
  // What the refund took from the seller's total must leave the available balance too. The check
  // that it is above 0 keeps the comparison from passing when nothing changed.
  const lost = before.details.total - details.total;
  expect(lost).toBeGreaterThan(0);
  expect((await PaymentService.getBalance()).available[0]?.amount).toBe((amount ?? 0) - lost);
  expect(await refusal(PaymentService.refund(ORGANISER, productId, payment.id))).toBe(400);

  await signInAs('player');
  expect((await paid())?.paymentStatus).toBe(EPaymentStatus.Refunded);
});

test('nobody sees what others have paid or sold', async () => {
  const { getPaymentsByUserId, getProductDetails, getProductPayments, getProductsByUserId } = PaymentService;
  const { world, event } = await firstSale();
  // The player asks with the organiser's user id, which gives 403 for each call. With their own id
  // but a product they don't sell, the answer is 404. `call.name` tells which call failed.
  for (const call of [getPaymentsByUserId, getProductsByUserId, getProductDetails, getProductPayments])
    expect(await refusal(call(ORGANISER, event.id)), call.name).toBe(403);
  expect(await refusal(getProductDetails(PLAYER, event.id))).toBe(404);
  const others = world.payments.find(({ userId }) => userId !== PLAYER);
  // Another user's payment can't be refunded on request, and the answer is 404 rather than 403.
  expect(await refusal(PaymentService.requestRefund(others?.id ?? 0))).toBe(404);
});

test('an organiser keeps the payout account while an event or a training is to be paid for', async () => {
  await signInAs('organiser');
  const { authorize, deauthorize, getAccount, getBalance } = PaymentService;
  const world = await testServer.world();
  expect(await refusal(deauthorize())).toBe(409);
  // Cancelling the events isn't enough: active listings still block the removal. It goes through
  // only once those are inactive as well.
  for (const event of world.events) event.isCanceled = true;
  expect(await refusal(deauthorize())).toBe(409);
  for (const listing of world.listings) listing.isActive = false;
  await deauthorize();
  expect(await getAccount()).toBeFalsy();
  expect(await refusal(getBalance())).toBe(404);

  // The code must be known to the world first, and it can be used once. Its `disabled_reason` is
  // what the new account's inactive card payments are checked against.
  world.payoutCodes.push({ code: 'ac_1', requirements: { disabled_reason: 'x', currently_due: [] } });
  expect(await authorize('ac_1')).toMatchObject({ token_type: 'bearer' });
  expect(await refusal(authorize('ac_1'))).toBe(400);
  expect(await getAccount()).toMatchObject({ capabilities: { card_payments: 'inactive' } });
});

test('payments are paid out after a week, on the chosen day, and past payouts stay', async () => {
  await signInAs('organiser');
  const { changePayoutSchedule, getBalance, getPayouts } = PaymentService;
  const { world, sale } = await firstSale();
  const [payment] = world.payments;
  if (!payment) throw new Error('Nothing was paid.');
  // Copies a real payment and replaces what matters here. Each brings in 1000 less a fee of 100,
  // hence the 900 in the payouts.
  const paid = (id: number, onCreated: string) => ({ ...payment, id, sale, onCreated, amount: 1000, fee: 100 });
  // Cut to 19 characters, which drops the milliseconds and the Z and gives the same form as the
  // fixed dates.
  const today = new Date().toISOString().slice(0, 19);
  // A Thursday, and a Tuesday.
  world.payments = [paid(1, '2026-01-01T12:00:00'), paid(2, '2026-01-06T12:00:00'), paid(3, today)];
  // A week after Thursday, January 1 is the 8th, and the next Monday is the 12th. A week after
  // Tuesday, January 6 is the 13th, which leads to Monday the 19th. The latest payout comes first,
  // and today's payment is in none.
  const payouts = [
    { arrivalDate: '2026-01-19T19:00:00', amount: 900 },
    { arrivalDate: '2026-01-12T19:00:00', amount: 900 },
  ];
  expect(await getPayouts()).toEqual(payouts);

  expect(await refusal(changePayoutSchedule({ weekly_anchor: 'someday' }))).toBe(400);
  const { payoutSchedule } = await changePayoutSchedule({ weekly_anchor: 'friday' });
  expect(payoutSchedule.weekly_anchor).toBe('friday');
  // Payment 1 has already been paid out, so its refund leaves that payout as it was and lowers the
  // balance instead: 900 from today's payment less 900 gives 0.
  refundPayment(world, 1);
  expect(await getPayouts()).toEqual(payouts);
  // What came in today, less what was given back after its payout.
  expect(await getBalance()).toEqual({ available: [{ amount: 0, currency: 'usd' }] });
});
