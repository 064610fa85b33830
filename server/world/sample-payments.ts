/*
 * Derives the sample payments from the answers to events, so events, answers and cards have to be
 * in the world first. The payments are made as paid, and then the player's first two become a
 * requested and an issued refund, which the sample notices look up by status.
 */
import { EOrderStatus, EPaymentStatus } from '@/foundation/enums';
import { cardsOf } from './cards';
import { ago } from './clock';
import { type StoredPayment, saleOfEvent } from './payments';
import { PLAYER } from './people';
import type { Seed, World } from './world';

/**
 * Ids count up from here and have to stay below 10,000, where the ids of new records begin.
 */
const FIRST_PAYMENT_ID = 7001;

/** Each sample answer that is marked as paid by card gets its payment. */
function payForAnswers(world: World): StoredPayment[] {
  const payments: StoredPayment[] = [];
  for (const answer of world.rsvps) {
    const event = world.events.find(({ id }) => id === answer.eventId);
    if (!event || answer.orderStatus !== EOrderStatus.Succeeded) continue;
    const { userId, memberId, onCreated } = answer;
    const { price = 0, fee = 0, isPlusFee } = event.product ?? {};
    const [card] = cardsOf(world, userId);
    const id = FIRST_PAYMENT_ID + payments.length;
    // Changes the answer in the world too, so that answer and payment point to each other.
    answer.paidBy = [id];
    // With a price of 1000 and a fee of 50, the amount is 1050 if `isPlusFee` is set and 1000 if
    // not.
    payments.push({
      id,
      userId,
      memberId,
      amount: isPlusFee ? price + fee : price,
      fee,
      quantity: 1,
      sale: saleOfEvent(world, event),
      card: { brand: card?.brand ?? 'Visa', last4Digits: card?.last4 ?? '4242' },
      status: EPaymentStatus.Paid,
      onCreated,
    });
  }
  return payments;
}

export const paymentSeed: Seed = {
  payments: (world) => {
    const payments = payForAnswers(world);
    // The first events of the sample data are over.
    const [asked, refunded] = payments.filter(({ userId }) => userId === PLAYER);
    if (asked) asked.status = EPaymentStatus.RefundRequested;
    if (refunded) Object.assign(refunded, { status: EPaymentStatus.Refunded, refundedOn: ago({ days: 22 }) });
    return payments;
  },
};
