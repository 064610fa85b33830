/*
 * Shows sellers what they have sold and lets them refund a payment. Everything is built from
 * productsOf, which gives a seller's products with their payments; ownProduct picks one of them
 * and answers 404 for the rest. The 5.5 routes name the user and product in the path, while the
 * 5.2 routes take the user from the session and the product from eventId in the query. Both use
 * the same record functions, so their figures agree.
 */
import { self, signedIn, withProfile } from '@server/core/guards';
import { sum } from '@server/core/lists';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, notFound } from '@server/core/refusal';
import { get, put, type Route } from '@server/core/route';
import { FEE_TYPES, netOf, notifyOfRefund, refundPayment, type StoredPayment } from '@server/world/payments';
import { type Product, productsOf } from '@server/world/products';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import type { ProductDetailsInfo, ProductInfo, ProductPaymentInfo } from '@/payments/records';
import { userSummary } from '../records/user';
import { childOf } from './child-of-payment';

/**
 * The counts are worked out from the payments on each read. A refunded payment stays in
 * chargeCount and is counted in refundCount as well.
 */
const productRecord = ({ sale, onCreated, payments }: Product): ProductInfo => ({
  id: sale.productId,
  type: sale.productType,
  name: sale.name,
  title: sale.title,
  onCreated,
  chargeCount: payments.length,
  refundCount: payments.filter(({ status }) => status === EPaymentStatus.Refunded).length,
  isRefundRequested: payments.some(({ status }) => status === EPaymentStatus.RefundRequested),
});

/** For an event the fee is listed separately; for a training the amounts are shown with the fee already taken off. */
function detailsRecord({ sale, payments }: Product): ProductDetailsInfo {
  const isEvent = sale.productType === EPaymentProductType.Event;
  const shown = (payment: StoredPayment) => (isEvent ? payment.amount : netOf(payment));
  const refunded = payments.filter(({ status }) => status === EPaymentStatus.Refunded);
  // Payments with an open refund request still count as kept, since just those with status
  // Refunded are set apart.
  const kept = payments.filter((payment) => !refunded.includes(payment));
  const paymentReceived = sum(payments.map(shown));
  const refundIssued = sum(refunded.map(shown));
  // The fee of a refunded payment is left out, because its full amount is already taken off as a
  // refund. Take two event payments of 1000 with a fee of 100, one of them refunded: 2000 - 1000 -
  // 100 gives 900. For a training the same sales show as 1800 - 900 - 0, also 900, so charging the
  // fee here again would count it twice.
  const transactionCost = isEvent ? sum(kept.map(({ fee }) => fee)) : 0;
  return {
    name: sale.name,
    title: sale.title,
    byCreated: sale.groupName,
    type: sale.productType,
    paymentReceived,
    refundIssued,
    transactionCost,
    total: paymentReceived - refundIssued - transactionCost,
  };
}

function salesRecord(world: World, payment: StoredPayment): ProductPaymentInfo {
  const { id, userId, amount, quantity, onCreated, status } = payment;
  // Picks three fields from the summary, so the seller's list carries nothing else about the
  // payer's account.
  const { firstName, lastName, photo } = userSummary(world, userId);
  return {
    id,
    user: { firstName, lastName, photo },
    child: childOf(world, payment),
    amount,
    order: { quantity },
    onCreated,
    status,
  };
}

/**
 * Searches the seller's own products, so another seller's product looks the same as one that does
 * not exist.
 */
function ownProduct(world: World, userId: number, productId: number): Product {
  const product = productsOf(world, userId).find(({ sale }) => sale.productId === productId);
  if (!product) throw notFound();
  return product;
}

/**
 * The id arrives as text in the query and has to be a number, because ownProduct compares with
 * strict equality.
 */
const ofEvent = z.object({ eventId: z.coerce.number() });

export const productRoutes: Route[] = [
  get('5.5', '/fees', { who: signedIn }, () => FEE_TYPES),
  get('5.5', '/users/#userId/products', { who: self, query: pageQuery }, ({ world, user, query }) =>
    pageOf(productsOf(world, user.id), query, productRecord),
  ),
  get('5.5', '/users/#userId/products/#productId', { who: self }, ({ world, user, params }) =>
    detailsRecord(ownProduct(world, user.id, params.productId)),
  ),
  get(
    '5.5',
    '/users/#userId/products/#productId/payments',
    { who: self, query: pageQuery },
    ({ world, user, params, query }) =>
      pageOf(ownProduct(world, user.id, params.productId).payments, query, (payment) => salesRecord(world, payment)),
  ),
  put(
    '5.5',
    '/users/#userId/products/#productId/payments/#paymentId',
    { who: self, body: z.object({ refundReason: z.literal('requested_by_customer') }) },
    ({ world, user, params }) => {
      // The payment is looked for within the product, so a payment id belonging to another product
      // gives 404 even if the same seller owns both.
      const payment = ownProduct(world, user.id, params.productId).payments.find(({ id }) => id === params.paymentId);
      if (!payment) throw notFound();
      // Any other status passes, so a seller can refund without the payer having asked. A second
      // refund stops here, before money or messages move.
      if (payment.status === EPaymentStatus.Refunded) throw badInput('It is refunded already.', 'AlreadyRefunded');
      refundPayment(world, payment.id);
      // Comes after the refund, so that if refundPayment throws, nobody is told of a refund that
      // did not happen.
      notifyOfRefund(world, user.id, payment);
      return true;
    },
  ),
  get('5.2', '/payments/received', { who: withProfile, query: pageQuery }, ({ world, user, query }) =>
    pageOf(productsOf(world, user.id), query, productRecord),
  ),
  get('5.2', '/payments/received/summary', { who: withProfile, query: ofEvent }, ({ world, user, query }) =>
    detailsRecord(ownProduct(world, user.id, query.eventId)),
  ),
  get(
    '5.2',
    '/payments/received/details',
    { who: withProfile, query: pageQuery.extend(ofEvent.shape) },
    ({ world, user, query }) =>
      pageOf(ownProduct(world, user.id, query.eventId).payments, query, (payment) => salesRecord(world, payment)),
  ),
];
