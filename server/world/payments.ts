import { lookupBy } from '@server/core/lookup';
import { badInput } from '@server/core/refusal';
import { ENotificationCode, EOrderStatus, EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import type { Named } from '@/foundation/text/same-name';
import { calculateFee, type Price } from '@/payments/fees';
import type { FeeTypeInfo, PaymentInfo } from '@/payments/records';
import { cardsOf } from './cards';
import { now } from './clock';
import type { StoredEvent } from './events';
import { groupById } from './groups';
import { notify, OWN_PAYMENTS } from './notifications';
import { newId, type World } from './world';

/** What a payment is for, as its buyer and its seller will read it. */
export interface Sale {
  productType: EPaymentProductType;
  /** The id of the event or package; products have no ids of their own. */
  productId: number;
  name: string;
  title: string;
  /** The user who is paid. */
  sellerId: number;
  groupName: string;
}

export interface StoredPayment {
  id: number;
  userId: number;
  /** For an event: the member whose place was paid for. Null for a user outside the group. */
  memberId?: number | null;
  /** For a training: who takes part. The names may be empty. */
  trainees?: Named[];
  /** Everything that the buyer pays. */
  amount: number;
  /** What the platform and the card processor keep of it. */
  fee: number;
  quantity: number;
  sale: Sale;
  card: PaymentInfo['card'];
  /** "Unpaid" for a charge that the card refused. */
  status: EPaymentStatus;
  /** Why the card refused. */
  message?: string;
  onCreated: string;
  refundedOn?: string;
  /** Stored once the seller changes the payout day, so that past payouts keep their dates. */
  paidOutOn?: string;
}

declare module './world' {
  interface World {
    payments: StoredPayment[];
  }
}

const { Event, Course, Registration } = EPaymentProductType;

/** What card payments cost. */
export const FEE_TYPES: FeeTypeInfo[] = [
  { id: 1, productType: Event, applicationFeeRate: 5, transactionFeeRate: 2.9, transferFee: 30 },
  { id: 2, productType: Course, applicationFeeRate: 5, transactionFeeRate: 2.9, transferFee: 30 },
  { id: 3, productType: Registration, applicationFeeRate: 5, transactionFeeRate: 2.9, transferFee: 30 },
];

/** The fee on a price, in whole cents. The app shows the same one. */
export const feeOf = (productType: EPaymentProductType, price: Price): number =>
  Math.round(
    calculateFee(
      FEE_TYPES.find((type) => type.productType === productType),
      price,
    ),
  );

interface Charge {
  /** Who pays. */
  userId: number;
  memberId?: StoredPayment['memberId'];
  trainees?: StoredPayment['trainees'];
  /** The saved card. */
  sourceId: string;
  /** In cents, the fee included. */
  amount: number;
  quantity: number;
  sale: Sale;
  /** What of the amount is fee; worked out when it is left out. */
  fee?: number;
}

/** Charges a saved card. A refused charge does not throw: it returns the status "Failed". */
export function charge(
  world: World,
  { userId, memberId, trainees, sourceId, amount, quantity, sale, fee }: Charge,
): { status: EOrderStatus; paymentId: number; message?: string } {
  const card = cardsOf(world, userId).find(({ id }) => id === sourceId);
  if (!card) throw badInput('There is no such card.', 'UnknownCard');
  const { brand, last4, refusal: message } = card;
  const payment: StoredPayment = {
    id: newId(world),
    userId,
    memberId,
    trainees,
    amount,
    // The fee is capped at the amount, so that a sale never costs the seller money.
    fee: Math.min(amount, fee ?? feeOf(sale.productType, { price: amount, quantity: 1, isPlusFee: false })),
    quantity,
    sale,
    card: { brand, last4Digits: last4 },
    status: message ? EPaymentStatus.Unpaid : EPaymentStatus.Paid,
    ...(message && { message }),
    onCreated: now(),
  };
  world.payments.push(payment);
  return {
    status: message ? EOrderStatus.Failed : EOrderStatus.Succeeded,
    paymentId: payment.id,
    ...(message && { message }),
  };
}

const hasNothingToRefund = ({ status }: StoredPayment) =>
  status === EPaymentStatus.Unpaid || status === EPaymentStatus.Refunded;

/** Gives the whole amount back. Returns false for what was never paid, or is paid back already: that stays as it is. */
export function refundPayment(world: World, paymentId: number): boolean {
  const payment = world.payments.find(({ id }) => id === paymentId);
  if (!payment || hasNothingToRefund(payment)) return false;
  payment.status = EPaymentStatus.Refunded;
  payment.refundedOn = now();
  return true;
}

export const notifyOfRefund = (world: World, by: number, { userId, sale }: StoredPayment): void =>
  notify(world, userId, {
    by,
    code: ENotificationCode.RefundIssued,
    message: `{${sale.groupName}} refunded your fee for {${sale.name}}.`,
    target: OWN_PAYMENTS,
  });

/** What the seller gets of a payment. */
export const netOf = ({ amount, fee }: StoredPayment): number => amount - fee;

const withId = lookupBy(({ id }: StoredPayment) => id);

export const isRefunded = (world: World, paymentId: number): boolean =>
  withId(world.payments, paymentId)[0]?.status === EPaymentStatus.Refunded;

const ofProduct = lookupBy(({ sale }: StoredPayment) => sale.productId);

/** What people have paid for a product, the refunded payments included. */
export const paymentsFor = (world: World, productType: EPaymentProductType, productId: number): StoredPayment[] =>
  ofProduct(world.payments, productId).filter(
    ({ sale, status }) => sale.productType === productType && status !== EPaymentStatus.Unpaid,
  );

export const saleOfEvent = (world: World, { id, title, ownerId, groupId }: StoredEvent): Sale => ({
  productType: Event,
  productId: id,
  name: title,
  title,
  sellerId: ownerId,
  groupName: groupById(world, groupId)?.name ?? '',
});
