/*
 * Lists what a user has paid and lets them ask for a refund or withdraw the request. The lists and
 * the refund route all start from paymentsOf, which filters into a new array: sorting leaves the
 * stored order alone, while the payments in it are still the stored objects. A change of status
 * therefore shows in the next list without a further save.
 */
import { self, withProfile } from '@server/core/guards';
import { newestFirst } from '@server/core/lists';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, notFound } from '@server/core/refusal';
import { get, put, type Route } from '@server/core/route';
import { notify, receivedFor } from '@server/world/notifications';
import type { StoredPayment } from '@server/world/payments';
import { fullName, type StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { ENotificationCode, EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import type { PaymentInfo } from '@/payments/records';
import { childOf } from './child-of-payment';

const { Paid, RefundRequested, Unpaid } = EPaymentStatus;

/**
 * Product details come from the sale kept with the payment, so no product has to be looked up for
 * them.
 */
function paymentRecord(world: World, payment: StoredPayment): PaymentInfo {
  const { id, onCreated, amount, sale, card, status } = payment;
  return {
    id,
    onCreated,
    amount,
    order: { product: { id: sale.productId, type: sale.productType, name: sale.name, title: sale.title } },
    child: childOf(world, payment),
    card,
    paymentStatus: status,
  };
}

/** A user's payments, the newest first, without refused charges. */
const paymentsOf = (world: World, { id }: StoredUser) =>
  world.payments.filter(({ userId, status }) => userId === id && status !== Unpaid).sort(newestFirst);

function notifySeller(world: World, user: StoredUser, { sale }: StoredPayment): void {
  // An event is targeted by its own id; for other products receivedFor builds the target from the
  // product id.
  const isEvent = sale.productType === EPaymentProductType.Event;
  notify(world, sale.sellerId, {
    by: user.id,
    code: ENotificationCode.UserRefundRequestd,
    message: `{${fullName(user)}} asks for a refund for {${sale.name}}.`,
    target: isEvent ? { eventId: sale.productId } : receivedFor(sale.productId),
  });
}

/** The `paymentStatus` in the body: 2 asks for a refund, 1 withdraws the request. */
const TRANSITIONS = { 1: { from: RefundRequested, to: Paid }, 2: { from: Paid, to: RefundRequested } };

export const paymentHistoryRoutes: Route[] = [
  get('5.5', '/users/#userId/payments', { who: self, query: pageQuery }, ({ world, user, query }) =>
    pageOf(paymentsOf(world, user), query, (payment) => paymentRecord(world, payment)),
  ),
  get('5.2', '/payments/paid', { who: withProfile, query: pageQuery }, ({ world, user, query }) =>
    pageOf(paymentsOf(world, user), query, (payment) => paymentRecord(world, payment)),
  ),
  put(
    '5.2',
    '/payments/updateRefund',
    { who: withProfile, body: z.object({ paymentId: z.int(), paymentStatus: z.literal([1, 2]) }) },
    ({ world, user, body }) => {
      // Searching the user's own list makes a foreign payment, an unknown id and a refused charge
      // all end in 404.
      const payment = paymentsOf(world, user).find(({ id }) => id === body.paymentId);
      if (!payment) throw notFound();
      const { from, to } = TRANSITIONS[body.paymentStatus];
      // With status 2 in the body, a paid payment moves to RefundRequested. Sending 2 again fails
      // here, since the payment is no longer Paid, so the seller is not notified twice for one
      // request.
      if (payment.status !== from) throw badInput(`The payment is ${payment.status}.`, 'WrongStatus');
      payment.status = to;
      // Withdrawing a request sends the seller nothing.
      if (to === RefundRequested) notifySeller(world, user, payment);
      return true;
    },
  ),
];
