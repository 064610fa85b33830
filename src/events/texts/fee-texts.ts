/*
 * Writes the price of an event for one person, and the total of an RSVP with its calculation.
 * Prices and the number of people come from the fee rules; only the wording is made here. Both
 * total texts go through `due`, so they agree on when nothing is to be paid.
 */
import { EventPaymentType } from '@/foundation/enums';
import { dollarText } from '@/foundation/money';
import { type PaymentMethodType, peopleToPayFor, unitPrice } from '../fees';
import type { EventInfo } from '../records';

/** What an event costs for one person. */
export function getFeeString(event: EventInfo): string {
  // A method may have no price. Zero then keeps `dollarText` working, and the payment type decides
  // below which amounts are shown.
  const card = dollarText(unitPrice(event, 'card') ?? 0);
  const cash = dollarText(unitPrice(event, 'cash') ?? 0);
  if (event.paymentType === EventPaymentType.CashOnly) return `$${cash} Cash only`;
  if (event.paymentType === EventPaymentType.CardOnly) return `$${card} Card Only`;
  if (event.paymentType === EventPaymentType.CardAndCash) return `$${card} Card  / $${cash} Cash`;
  return 'Free';
}

type TotalArgs = [
  event: EventInfo,
  guests: number,
  method: PaymentMethodType | '',
  isAdmin: boolean,
  hasMembership: boolean,
  unusedPlaces?: number,
];

/**
 * Gives undefined if there is no price or nobody left to pay for, as with an admin or a member
 * without guests.
 */
function due(...[event, guests, method, isAdmin, hasMembership, unusedPlaces]: TotalArgs) {
  // The empty string means that no method is chosen yet; as undefined it leaves the choice of
  // price to `unitPrice`.
  const price = unitPrice(event, method || undefined);
  const people = peopleToPayFor({ guests, isAdmin, hasMembership, unusedPlaces });
  return price === undefined || people === 0 ? undefined : { price, people };
}

/** The total price of an RSVP. */
export function getTotalString(...args: TotalArgs): string {
  const amount = due(...args);
  // Multiplied in cents before it becomes text: 1120 * 3 = 3360 reads "$33.60".
  return amount ? `$${dollarText(amount.price * amount.people)}` : 'Free';
}

/** The calculation behind the total: price times players. Empty if nothing is due. */
export function getTotalPlayerString(...args: TotalArgs): string {
  const amount = due(...args);
  return amount ? `$${dollarText(amount.price)} * (${amount.people} players)` : '';
}
