import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import { EPaymentStatus } from '@/foundation/enums';
import { statusOf } from '@/foundation/http/failure';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { PaymentService } from './service';

const ORGANISER = 1;
const PLAYER = 2;
const signIn = async (name: string) => cacheAuthAsync(await testServer.signIn(`${name}@quorvel.test`));

beforeEach(async () => {
  await testServer.reset();
  await signIn('player');
});

test.each([
  ['GET /api/v5.2/cards?limit=10&vendorType=0', () => PaymentService.getCard({ limit: 10 })],
  ['DELETE /api/v5.2/cards?CardId=card_1%26a%3Db&vendorType=0', () => PaymentService.deleteCard('card_1&a=b')],
  ['GET /api/v5.5/users/2/payments?limit=20', () => PaymentService.getPaymentsByUserId(2)],
  ['GET /api/v5.5/users/2/products?page=2&limit=20&recordCount=31', () => PaymentService.getProductsByUserId(2, 2, 31)],
  ['GET /api/v5.5/users/2/products/204/payments?limit=9999', () => PaymentService.getProductPayments(2, 204)],
])('%s', async (line, call) => {
  testServer.answer('/api', true);
  await call();
  expect(testServer.calls().map(({ method, path }) => `${method} ${path}`)).toEqual([line]);
});

test('an empty answer is a failure, but for those that may have nothing to tell', async () => {
  testServer.answer('/api', null, 6);
  const { getBalance, getPayouts, deauthorize, getCustomer, getAccount, getFees } = PaymentService;
  for (const call of [getBalance, getPayouts, deauthorize]) await expect(call()).rejects.toThrow('null response');
  for (const call of [getCustomer, getAccount, getFees]) expect(await call()).toBeNull();
});

test('the failure of a card does not tell its number', async () => {
  const card = { cardNumber: '4242424242424241', expMonth: 12, expYear: 40, cvc: '123' };
  const failure = await PaymentService.createCardToken(card).catch((error) => error);
  expect(statusOf(failure)).toBe(402);
  expect(JSON.stringify({ ...failure, message: failure.message })).not.toMatch(/42424242|123/);
});

test('a player asks for money back, and the organiser gives it', async () => {
  const sold = (await testServer.world()).payments.find(
    ({ userId, sale, status }) => userId === PLAYER && sale.sellerId === ORGANISER && status === EPaymentStatus.Paid,
  );
  const productId = sold?.sale.productId ?? 0;
  const paid = async () => (await PaymentService.getPaymentsByUserId(PLAYER)).items.find(({ id }) => id === sold?.id);
  const payment = await paid();
  if (!payment) throw new Error('Nothing was paid.');
  expect(payment).toMatchObject({ paymentStatus: EPaymentStatus.Paid, card: { brand: 'Visa', last4Digits: '4242' } });
  await PaymentService.requestRefund(payment.id);
  await PaymentService.cancelRefundRequest(payment.id);
  await expect(PaymentService.cancelRefundRequest(payment.id)).rejects.toMatchObject({ response: { status: 400 } });
  await PaymentService.requestRefund(payment.id);

  await signIn('organiser');
  const product = (await PaymentService.getProductsByUserId(ORGANISER)).items.find(({ id }) => id === productId);
  const read = async () => {
    const { items } = await PaymentService.getProductPayments(ORGANISER, productId);
    const details = await PaymentService.getProductDetails(ORGANISER, productId);
    return { details, sale: items.find(({ id }) => id === payment.id), count: items.length };
  };
  const before = await read();
  expect(before.count).toBe(product?.chargeCount);
  expect(before.sale).toMatchObject({ user: { firstName: 'Leo' }, status: EPaymentStatus.RefundRequested });
  const { amount } = (await PaymentService.getBalance()).available[0] ?? {};

  await PaymentService.refund(ORGANISER, productId, payment.id);
  const { details, sale } = await read();
  expect(sale?.status).toBe(EPaymentStatus.Refunded);
  expect(details.refundIssued).toBe(payment.amount);
  expect(details.total).toBe(details.paymentReceived - details.refundIssued - details.transactionCost);
  const lost = before.details.total - details.total;
  expect(lost).toBeGreaterThan(0);
  expect((await PaymentService.getBalance()).available[0]?.amount).toBe((amount ?? 0) - lost);
  await expect(PaymentService.refund(ORGANISER, productId, payment.id)).rejects.toThrow();

  await signIn('player');
  expect((await paid())?.paymentStatus).toBe(EPaymentStatus.Refunded);
});
