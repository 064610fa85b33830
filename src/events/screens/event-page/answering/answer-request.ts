import { ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import type { CardInfo } from '@/payments/records';
import { type PaymentMethodType, peopleToPayFor, takesCards, unitPrice } from '../../../fees';
import type { EventInfo, OwnRsvpInfo } from '../../../records';
import { guestsWithin, isFull } from '../event-state';
import { type Attendee, type EventUser, ownAnswerOf, priceFactsOf } from './attendees';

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
  user: EventUser;
  attendee: Attendee;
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
function hasCardFee({ event, user, attendee, status, guests }: RsvpChoice): boolean {
  const takesPlace = status === Going && !isFull(event);
  const hasPrice = takesCards(event) && (event.product?.price ?? 0) > 0;
  return hasPrice && takesPlace && peopleToPayFor(priceFactsOf(user, attendee, guests)) > 0;
}

export const lacksPayment = (choice: RsvpChoice) => hasCardFee(choice) && choice.payment.type === undefined;

/** What the answer costs, in cents; undefined where nothing is due. */
export function amountDue({ event, user, attendee, status, guests, payment }: RsvpChoice): number | undefined {
  const takesPlace = status === Going && !isFull(event);
  const people = takesPlace ? peopleToPayFor(priceFactsOf(user, attendee, guests)) : 0;
  return people * (unitPrice(event, payment.type) ?? 0) || undefined;
}

export interface NewTerms {
  /** Only the new total, or the whole sheet, where there is something to choose anew. */
  shows: 'total' | 'sheet';
  why: string;
}

/** What the user must see before a choice is sent, because it has other consequences now than when it was made. */
export function newTermsFor(choice: RsvpChoice, choiceNow: RsvpChoice): NewTerms | undefined {
  const { event } = choiceNow;
  if (guestsWithin(event, choice.guests) !== choice.guests)
    return { shows: 'sheet', why: 'There is no longer room for all your guests.' };
  const paysByCard = choice.payment.type === 'card';
  const isMethodTaken = paysByCard ? takesCards(event) : event.paymentType !== EventPaymentType.CardOnly;
  const [before, now] = [amountDue(choice), amountDue(choiceNow)];
  if (!now || (now === before && isMethodTaken)) return undefined;
  if (isFull(choice.event)) return { shows: 'sheet', why: 'A place has become free.' };
  if (before && !isMethodTaken)
    return { shows: 'sheet', why: `The host now takes ${paysByCard ? 'cash' : 'cards'} only.` };
  return { shows: before && paysByCard ? 'total' : 'sheet', why: 'The price has changed.' };
}

/** The request for the user's choice, given their existing RSVPs. Undefined if they are already going. */
export function requestFor(choice: RsvpChoice, answers: OwnRsvpInfo[]): AnswerRequest | undefined {
  const { event, user, attendee, status, guests, payment } = choice;
  const ownAnswer = ownAnswerOf(answers, attendee, user.family);
  if (ownAnswer?.status === Going && status === Going) return undefined;

  const sourceId = payment.type === 'card' && hasCardFee(choice) ? payment.card.id : undefined;
  const request = { rsvpId: ownAnswer?.id, rsvpStatus: status, guests, sourceId };
  const memberId = ownAnswer ? ownAnswer.memberId : attendee.id;
  if (!memberId) return { ...request, as: 'user' };
  if (!user.isAdmin) return { ...request, as: 'member', memberId };
  // On a full event the back end waitlists a member by itself, but stores an admin's status as it is sent.
  return { ...request, as: 'admin', memberId, rsvpStatus: status === Going && isFull(event) ? Waiting : status };
}
