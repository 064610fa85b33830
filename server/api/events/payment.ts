import { badInput } from '@server/core/refusal';
import { answersTo, type StoredEvent, type StoredRsvp } from '@server/world/events';
import { adminIdsOfGroup, currentMembershipOf } from '@server/world/members';
import { charge, isRefunded, paymentsFor, saleOfEvent } from '@server/world/payments';
import type { World } from '@server/world/world';
import { hasFee, peopleToPayFor, takesCards, unitPrice } from '@/events/fees';
import type { RsvpInfo } from '@/events/records';
import {
  EOrderStatus,
  EPaymentProductType,
  EPaymentStatus,
  ERole,
  ERSVPStatus,
  EventPaymentType,
} from '@/foundation/enums';

type Payer = Pick<StoredRsvp, 'userId' | 'memberId' | 'guests'>;
export type Order = Partial<Pick<StoredRsvp, 'orderStatus' | 'paidBy' | 'refusal'>>;

const cardPriceOf = (event: StoredEvent) => (takesCards(event) ? (unitPrice(event, 'card') ?? 0) : 0);

/** For how many people an attendee pays where there is a fee. The app works out the price that it shows in the same way. */
function placesToPay(world: World, { groupId }: StoredEvent, { userId, memberId, guests }: Payer): number {
  const membership = memberId ? currentMembershipOf(world, groupId, memberId) : undefined;
  return peopleToPayFor({
    guests,
    // An admin's whole family is free.
    isAdmin: adminIdsOfGroup(world, groupId).has(userId),
    hasMembership: membership?.roles.includes(ERole.Membership) ?? false,
  });
}

/** What a user has paid by card for an event, without what was paid back. */
const paymentsOf = (world: World, eventId: number, userId: number) =>
  paymentsFor(world, EPaymentProductType.Event, eventId).filter(
    (payment) => payment.userId === userId && payment.status !== EPaymentStatus.Refunded,
  );

export const placesPaid = (world: World, eventId: number, userId: number): number =>
  paymentsOf(world, eventId, userId).reduce((places, { quantity }) => places + quantity, 0);

/**
 * The places that are paid for and not used, each as the id of its payment. `known` is the answer that is being changed: its
 * places count as not used.
 */
function unusedPayments(world: World, { id: eventId }: StoredEvent, userId: number, known?: StoredRsvp): number[] {
  const used = answersTo(world, eventId)
    .filter((answer) => answer !== known && answer.userId === userId && answer.rsvpStatus === ERSVPStatus.Going)
    .flatMap(({ paidBy = [] }) => paidBy);
  return paymentsOf(world, eventId, userId).flatMap(({ id, quantity }) =>
    Array<number>(quantity - used.filter((other) => other === id).length).fill(id),
  );
}

/**
 * How many places a user has paid for and not used. The next of the family who goes takes them. `known` is the answer that is
 * being changed: its places count as not used.
 */
export const unusedPlaces = (world: World, event: StoredEvent, userId: number, known?: StoredRsvp): number =>
  unusedPayments(world, event, userId, known).length;

/** An attendee's order if no card is charged now. An earlier payment counts, even after a "not going". */
export function orderWithoutCard(world: World, event: StoredEvent, payer: Payer, known?: StoredRsvp): Order {
  const places = placesToPay(world, event, payer);
  const unused = unusedPayments(world, event, payer.userId, known);
  const isOwn = (id: number) => known?.paidBy?.includes(id) ?? false;
  const paidBy = [...unused.filter(isOwn), ...unused.filter((id) => !isOwn(id))].slice(0, places);
  if (paidBy.length > 0) return { orderStatus: EOrderStatus.Succeeded, paidBy };
  const isAwaited = places > 0 && cardPriceOf(event) > 0 && event.paymentType === EventPaymentType.CardOnly;
  return { orderStatus: isAwaited ? EOrderStatus.Pending : 'None', paidBy };
}

/** The charge for what an attendee still owes; undefined when nothing is owed by card. */
export function billFor(world: World, event: StoredEvent, payer: Payer, known?: StoredRsvp) {
  const { userId, memberId } = payer;
  const quantity = placesToPay(world, event, payer) - unusedPayments(world, event, userId, known).length;
  const price = cardPriceOf(event);
  if (quantity <= 0 || !price) return undefined;
  return {
    userId,
    memberId,
    quantity,
    amount: quantity * price,
    fee: quantity * (event.product?.fee ?? 0),
    sale: saleOfEvent(world, event),
  };
}

/** Charges the card for what is owed. Without one people pay in cash, where the event takes it. */
export function pay(
  world: World,
  event: StoredEvent,
  { sourceId, ...payer }: Payer & { sourceId?: string },
  known?: StoredRsvp,
): Order {
  const bill = billFor(world, event, payer, known);
  if (bill && sourceId) {
    const { status, message } = charge(world, { ...bill, sourceId });
    if (message) return { orderStatus: status, refusal: message };
  } else if (bill && event.paymentType === EventPaymentType.CardOnly) {
    throw badInput('This event is paid by card.', 'CardNeeded');
  }
  return orderWithoutCard(world, event, payer, known);
}

/** How an answer is paid for, as the payer and the group's admins read it. */
export function paymentStateOf(
  world: World,
  event: StoredEvent,
  answer: StoredRsvp,
): Pick<RsvpInfo, 'orderStatus' | 'unpaidPlaces'> {
  const { orderStatus, paidBy = [] } = answer;
  const paid = paidBy.filter((id) => !isRefunded(world, id)).length;
  return {
    orderStatus: paidBy.length > 0 && paid === 0 ? EOrderStatus.Refunded : orderStatus,
    unpaidPlaces: hasFee(event) ? Math.max(0, placesToPay(world, event, answer) - paid) : 0,
  };
}
