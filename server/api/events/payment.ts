import { badInput } from '@server/core/refusal';
import { answersTo, type StoredEvent, type StoredRsvp } from '@server/world/events';
import { membersOf } from '@server/world/members';
import { charge, saleOfEvent } from '@server/world/payments';
import type { World } from '@server/world/world';
import { peopleToPayFor, takesCards, unitPrice } from '@/events/fees';
import { EOrderStatus, ERole, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import { placesPaid } from './records';

type Payer = Pick<StoredRsvp, 'userId' | 'memberId' | 'guests'>;
export type Order = Partial<Pick<StoredRsvp, 'orderStatus' | 'refusal'>>;

const cardPriceOf = (event: StoredEvent) => (takesCards(event) ? (unitPrice(event, 'card') ?? 0) : 0);

/** The app works out the price that it shows in the same way. */
function placesToPay(world: World, event: StoredEvent, { userId, memberId, guests }: Payer): number {
  const family = membersOf(world, event.groupId).filter((member) => member.userId === userId);
  const isAdmin = family.some(({ roles }) => roles.includes(ERole.Admin));
  const hasMembership = family.some(({ id, roles }) => id === memberId && roles.includes(ERole.Membership));
  return cardPriceOf(event) ? peopleToPayFor({ guests, isAdmin, hasMembership }) : 0;
}

/** How many places somebody has paid for and, but for the answer `known`, doesn't use. A refund takes them back. */
export function unusedPlaces(world: World, event: StoredEvent, userId: number, known?: StoredRsvp): number {
  const others = answersTo(world, event.id).filter(
    (answer) =>
      answer !== known &&
      answer.userId === userId &&
      answer.rsvpStatus === ERSVPStatus.Going &&
      answer.orderStatus === EOrderStatus.Succeeded,
  );
  const used = others.reduce((places, answer) => places + placesToPay(world, event, answer), 0);
  return cardPriceOf(event) ? Math.max(0, placesPaid(world, event.id, userId) - used) : 0;
}

/** How many places an attendee still has to pay for. An earlier payment counts, even after a "not going". */
const placesOwed = (world: World, event: StoredEvent, payer: Payer, known?: StoredRsvp): number =>
  placesToPay(world, event, payer) - unusedPlaces(world, event, payer.userId, known);

/** An attendee's order status if no card is charged now. */
export function orderWithoutCard(world: World, event: StoredEvent, payer: Payer, known?: StoredRsvp): Order {
  if (!placesToPay(world, event, payer)) return { orderStatus: 'None' };
  if (placesOwed(world, event, payer, known) <= 0) return { orderStatus: EOrderStatus.Succeeded };
  return { orderStatus: event.paymentType === EventPaymentType.CardOnly ? EOrderStatus.Pending : 'None' };
}

/** The charge for what an attendee still owes; undefined when nothing is owed. */
export function billFor(world: World, event: StoredEvent, payer: Payer, known?: StoredRsvp) {
  const quantity = placesOwed(world, event, payer, known);
  if (quantity <= 0) return undefined;
  return {
    userId: payer.userId,
    quantity,
    amount: quantity * cardPriceOf(event),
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
  const order = orderWithoutCard(world, event, payer, known);
  const bill = billFor(world, event, payer, known);
  if (!bill) return order;
  if (!sourceId) {
    if (order.orderStatus === EOrderStatus.Pending) throw badInput('This event is paid by card.', 'CardNeeded');
    return order;
  }
  const { status, message } = charge(world, { ...bill, sourceId });
  return { orderStatus: status, refusal: message };
}
