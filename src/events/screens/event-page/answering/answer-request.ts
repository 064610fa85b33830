import { ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import type { CardInfo } from '@/payments/records';
import { type PaymentMethodType, peopleToPayFor } from '../../../fees';
import type { EventInfo, OwnRsvpInfo } from '../../../records';
import { isFull } from '../event-state';
import { actingMemberOf, ownAnswerOf, type Standing } from './standing';

const { Going, Waiting } = ERSVPStatus;

/** How the user pays. A user without a saved card has no way yet. */
export type Payment =
  | { type: 'card'; card: CardInfo }
  | { type: Exclude<PaymentMethodType, 'card'> }
  | { type: undefined; hasCardsReadFailed?: boolean };

/** What the user has chosen on the page. */
export interface Wish {
  event: EventInfo;
  standing: Standing;
  status: ERSVPStatus.Going | ERSVPStatus.NotGoing;
  guests: number;
  payment: Payment;
}

export type AnswerRequest = {
  /** The answer that is changed; without it a new one is given. */
  rsvpId?: number;
  rsvpStatus: ERSVPStatus;
  guests: number;
  /** The card that is charged. */
  sourceId?: string;
} & ({ as: 'user' } | { as: 'member' | 'admin'; memberId: number });

/** Whether a card would have anything to pay. A free or cash-only event may still carry a card price from an earlier setting. */
function hasCardFee({ event, standing, status, guests }: Wish): boolean {
  const { paymentType, product } = event;
  const takesCards = paymentType === EventPaymentType.CardOnly || paymentType === EventPaymentType.CardAndCash;
  const takesPlace = status === Going && !isFull(event);
  return takesCards && takesPlace && (product?.price ?? 0) > 0 && peopleToPayFor({ ...standing, guests }) > 0;
}

export const lacksPayment = (wish: Wish) => hasCardFee(wish) && wish.payment.type === undefined;

/** What is sent for a wish, given the user's answers so far. Nothing for somebody who has a place already. */
export function requestFor(wish: Wish, answers: OwnRsvpInfo[]): AnswerRequest | undefined {
  const { event, standing, status, guests, payment } = wish;
  const known = ownAnswerOf(answers, standing);
  if (known?.status === Going && status === Going) return undefined;

  const sourceId = payment.type === 'card' && hasCardFee(wish) ? payment.card.id : undefined;
  const request = { rsvpId: known?.id, rsvpStatus: status, guests, sourceId };
  const memberId = known ? known.memberId : actingMemberOf(standing)?.id;
  if (!memberId) return { ...request, as: 'user' };
  if (!standing.isAdmin) return { ...request, as: 'member', memberId };
  // The back end puts a member on the waitlist by itself, but takes an admin's word as it stands.
  return { ...request, as: 'admin', memberId, rsvpStatus: status === Going && isFull(event) ? Waiting : status };
}
