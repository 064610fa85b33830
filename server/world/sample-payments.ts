import { EOrderStatus, EPaymentStatus } from '@/foundation/enums';
import { cardsOf } from './cards';
import { ago, now } from './clock';
import type { StoredEvent } from './events';
import { KICKERS } from './groups';
import { type StoredPayment, saleOfEvent } from './payments';
import { PLAYER } from './people';
import type { Seed, World } from './world';

const FIRST_PAYMENT_ID = 7001;

type SamplePayment = Omit<StoredPayment, 'id'>;

function paymentFor(world: World, event: StoredEvent, userId: number): SamplePayment {
  const { price = 0, fee = 0, isPlusFee } = event.product ?? {};
  const [card] = cardsOf(world, userId);
  return {
    userId,
    amount: isPlusFee ? price + fee : price,
    fee,
    quantity: 1,
    sale: saleOfEvent(world, event),
    card: { brand: card?.brand ?? 'Visa', last4Digits: card?.last4 ?? '4242' },
    status: EPaymentStatus.Paid,
    onCreated: now(),
  };
}

/** Earlier dates of the same event, of which only the payments are left. */
const EARLIER: [productId: number, days: number, buyers: number[]][] = [
  [199, 17, [PLAYER, 5, 6, 10, 11]],
  [198, 24, [PLAYER, 6, 13, 14]],
];

function earlierPayments(world: World): SamplePayment[] {
  const event = world.events.find(({ groupId, product }) => groupId === KICKERS && product);
  if (!event) return [];
  const payments = EARLIER.flatMap(([productId, days, buyers]) =>
    buyers.map((userId, index) => ({
      ...paymentFor(world, { ...event, id: productId }, userId),
      onCreated: ago({ days, hours: index }),
    })),
  );
  const [asked, refunded] = payments.filter(({ userId }) => userId === PLAYER);
  if (asked) asked.status = EPaymentStatus.RefundRequested;
  if (refunded) Object.assign(refunded, { status: EPaymentStatus.Refunded, refundedOn: ago({ days: 22 }) });
  return payments;
}

/** Each sample answer that is marked as paid by card gets its payment. */
function payForAnswers(world: World, firstId: number): StoredPayment[] {
  const payments: StoredPayment[] = [];
  for (const answer of world.rsvps) {
    const event = world.events.find(({ id }) => id === answer.eventId);
    if (!event || answer.orderStatus !== EOrderStatus.Succeeded) continue;
    const { userId, memberId, onCreated } = answer;
    const id = firstId + payments.length;
    answer.paidBy = [id];
    payments.push({ id, ...paymentFor(world, event, userId), memberId, onCreated });
  }
  return payments;
}

export const paymentSeed: Seed = {
  payments: (world) => {
    const earlier = earlierPayments(world).map((payment, index) => ({ id: FIRST_PAYMENT_ID + index, ...payment }));
    return [...earlier, ...payForAnswers(world, FIRST_PAYMENT_ID + earlier.length)];
  },
};
