import { EventPaymentType } from '@/foundation/enums';
import type { EventInfo } from './records';

export type PaymentMethodType = 'card' | 'cash';

export const takesCards = ({ paymentType }: Pick<EventInfo, 'paymentType'>) =>
  paymentType === EventPaymentType.CardOnly || paymentType === EventPaymentType.CardAndCash;

type Priced = Pick<EventInfo, 'paymentType' | 'product'>;

/** The facts about an RSVP that decide its price. */
export interface PriceFacts {
  guests: number;
  /** An admin of the group pays nothing. */
  isAdmin: boolean;
  /** A member with the role "Membership" pays for the guests only. */
  hasMembership: boolean;
  /** Places that were paid by card and are free again, because somebody has cancelled. The next answer uses them before it pays. */
  unusedPlaces?: number;
}

/** In whole cents, for one person; undefined where there is nothing to pay. As long as no method is chosen, it is cash. */
export function unitPrice({ paymentType, product }: Priced, method?: PaymentMethodType): number | undefined {
  const { price = 0, fee = 0, cash = 0, isPlusFee = false } = product ?? {};
  const byCard = Math.round(isPlusFee ? price + fee : price);
  if (paymentType === EventPaymentType.CardOnly) return byCard;
  if (paymentType === EventPaymentType.CashOnly) return cash;
  if (paymentType === EventPaymentType.CardAndCash) return method === 'card' ? byCard : cash;
  return undefined;
}

/** A free event may still carry a price from an earlier setting. */
export const hasFee = (event: Priced) => Boolean(unitPrice(event, 'card') || unitPrice(event, 'cash'));

/** The number of people that an RSVP pays for, guests included. */
export const peopleToPayFor = ({ guests, isAdmin, hasMembership, unusedPlaces = 0 }: PriceFacts): number =>
  isAdmin ? 0 : Math.max(0, guests + (hasMembership ? 0 : 1) - unusedPlaces);
