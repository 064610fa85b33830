/*
 * Works out the card payments that a new world starts with: invented ones for evenings long over,
 * then one for each known user's answer to a known event whose order succeeded. `placesAt` builds
 * both sorts from an event's product, and they are numbered together at the end. Events, answers
 * and cards are read from the world, so they must be filled in before this runs.
 */
import { EOrderStatus, EPaymentStatus } from '@/foundation/enums';
import { cardsOf } from './cards';
import { ago, now } from './clock';
import type { StoredEvent } from './events';
import { KICKERS } from './groups';
import { type StoredPayment, saleOfEvent } from './payments';
import { PLAYER } from './people';
import type { Parts, World } from './world';

const FIRST_PAYMENT_ID = 7001;

type FirstPayment = Omit<StoredPayment, 'id'>;

function placesAt(world: World, event: StoredEvent, userId: number, quantity = 1): FirstPayment {
  // The fee is recorded either way but adds to the amount only with `isPlusFee`: price 10, fee 1
  // and three places make 33 with it and 30 without, and the fee is 3 in both cases. An event
  // without a product costs 0.
  const { price = 0, fee = 0, isPlusFee } = event.product ?? {};
  const [card] = cardsOf(world, userId);
  return {
    userId,
    amount: (isPlusFee ? price + fee : price) * quantity,
    fee: fee * quantity,
    quantity,
    sale: saleOfEvent(world, event),
    card: { brand: card?.brand ?? 'Visa', last4Digits: card?.last4 ?? '4242' },
    status: EPaymentStatus.Paid,
    onCreated: now(),
  };
}

/** Whoever comes to an event by card has paid for it. */
const paidAnswers = (world: World): FirstPayment[] =>
  world.rsvps.flatMap(({ eventId, userId, guests, orderStatus, onCreated }) => {
    const event = world.events.find(({ id }) => id === eventId);
    return event && userId && orderStatus === EOrderStatus.Succeeded
      ? [{ ...placesAt(world, event, userId, 1 + guests), onCreated }]
      : [];
  });

/** Evenings of the same event that are long over: product, days ago, buyers. */
const EARLIER: [productId: number, days: number, buyers: number[]][] = [
  [199, 17, [PLAYER, 5, 6, 10, 11]],
  [198, 24, [PLAYER, 6, 13, 14]],
];

function earlierPayments(world: World): FirstPayment[] {
  const event = world.events.find(({ groupId, product }) => groupId === KICKERS && product);
  if (!event) return [];
  const payments = EARLIER.flatMap(([productId, days, buyers]) =>
    buyers.map((userId, index) => ({
      ...placesAt(world, { ...event, id: productId }, userId),
      onCreated: ago({ days, hours: index }),
    })),
  );
  // These are the same objects as in `payments`, so changing them changes the result. The order of
  // `EARLIER` decides which is which: the payment of 17 days ago waits for a refund, and the one
  // of 24 days ago was refunded two days later.
  const [asked, refunded] = payments.filter(({ userId }) => userId === PLAYER);
  if (asked) asked.status = EPaymentStatus.RefundRequested;
  if (refunded) Object.assign(refunded, { status: EPaymentStatus.Refunded, refundedOn: ago({ days: 22 }) });
  return payments;
}

export const paymentParts: Parts = {
  // The eight earlier payments take ids 7001 to 7008, so the first paid answer gets 7009; without
  // a Kickers event that has a product, the answers start at 7001.
  payments: (world) =>
    [...earlierPayments(world), ...paidAnswers(world)].map((payment, index) => ({
      id: FIRST_PAYMENT_ID + index,
      ...payment,
    })),
};
