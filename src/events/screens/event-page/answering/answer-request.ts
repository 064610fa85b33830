import { ERSVPStatus } from '@/foundation/enums';
import type { CardInfo } from '@/payments/records';
import { type PaymentMethodType, peopleToPayFor, takesCards } from '../../../fees';
import type { EventInfo, OwnRsvpInfo } from '../../../records';
import { isFull } from '../event-state';
import { actingMemberOf, ownAnswerOf, type Respondent } from './respondent';

const { Going, Waiting } = ERSVPStatus;

/**
 * How the user pays. The type is undefined while no saved card is known; `hasChoice` then tells whether they can do more
 * than add a card.
 */
export type Payment =
  | { type: 'card'; card: CardInfo }
  | { type: Exclude<PaymentMethodType, 'card'> }
  | { type: undefined; hasChoice?: boolean };

/** What the user has chosen on the page. */
export interface RsvpChoice {
  event: EventInfo;
  respondent: Respondent;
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
function hasCardFee({ event, respondent, status, guests }: RsvpChoice): boolean {
  const takesPlace = status === Going && !isFull(event);
  const hasPrice = takesCards(event) && (event.product?.price ?? 0) > 0;
  return hasPrice && takesPlace && peopleToPayFor({ ...respondent, guests }) > 0;
}

export const lacksPayment = (choice: RsvpChoice) => hasCardFee(choice) && choice.payment.type === undefined;

/** The request for the user's choice, given their existing RSVPs. Undefined if they are already going. */
export function requestFor(choice: RsvpChoice, answers: OwnRsvpInfo[]): AnswerRequest | undefined {
  const { event, respondent, status, guests, payment } = choice;
  const known = ownAnswerOf(answers, respondent);
  if (known?.status === Going && status === Going) return undefined;

  const sourceId = payment.type === 'card' && hasCardFee(choice) ? payment.card.id : undefined;
  const request = { rsvpId: known?.id, rsvpStatus: status, guests, sourceId };
  const memberId = known ? known.memberId : actingMemberOf(respondent)?.id;
  if (!memberId) return { ...request, as: 'user' };
  if (!respondent.isAdmin) return { ...request, as: 'member', memberId };
  // On a full event the back end waitlists a member by itself, but stores an admin's status as it is sent.
  return { ...request, as: 'admin', memberId, rsvpStatus: status === Going && isFull(event) ? Waiting : status };
}
