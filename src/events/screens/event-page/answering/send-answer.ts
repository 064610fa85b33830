import { EOrderStatus, ERSVPStatus } from '@/foundation/enums';
import { ERROR_NULL_RESPONSE, statusOf } from '@/foundation/http/failure';
import { noteFailure } from '@/foundation/reporting/faults';
import { cardRefusalReason } from '@/payments/card-refusal';
import { EventService } from '../../../service';
import { type AnswerRequest, type RsvpChoice, requestFor } from './answer-request';

export type AnswerOutcome = { is: 'answered' } | { is: 'failed' } | { is: 'declined'; message: string };

const PAYMENT_REQUIRED = 402;

const declined = (message?: string): AnswerOutcome => ({
  is: 'declined',
  message: message || 'Your card was declined',
});

function create({ event, respondent }: RsvpChoice, request: AnswerRequest): Promise<number> {
  const { rsvpStatus, guests, sourceId } = request;
  if (request.as === 'user')
    return EventService.createRsvpByUser(respondent.userId, event.id, rsvpStatus, guests, sourceId);
  if (request.as === 'admin')
    return EventService.createRsvpByCreator(request.memberId, event.id, event.group.id, rsvpStatus, guests);
  return EventService.createRsvpByMember(request.memberId, event.id, event.group.id, rsvpStatus, guests, sourceId);
}

function change({ event, respondent }: RsvpChoice, request: AnswerRequest, rsvpId: number): Promise<unknown> {
  const { rsvpStatus, guests, sourceId } = request;
  const body = { guests, rsvpStatus, groupId: event.group.id, sourceId };
  if (request.as === 'user') return EventService.changeRsvpByUser(respondent.userId, event.id, rsvpId, body);
  if (request.as === 'admin')
    return EventService.updateRsvpByAdmin(event.group.id, event.id, rsvpId, guests, rsvpStatus);
  return EventService.changeRsvpByMember(request.memberId, event.id, rsvpId, body);
}

/** Gives or changes the user's answer, and finds out whether the card has paid. It never rejects. */
export async function sendAnswer(choice: RsvpChoice): Promise<AnswerOutcome> {
  const { event, respondent } = choice;
  try {
    // Fetches the RSVPs again to avoid charging twice: one may exist from another device, or from a request whose
    // response was lost.
    const request = requestFor(choice, (await EventService.getRsvp(event.id, respondent.userId)) ?? []);
    if (!request) return { is: 'answered' };

    const reply = request.rsvpId === undefined ? undefined : await change(choice, request, request.rsvpId);
    // The event has filled up meanwhile, and the back end has left the admin's RSVP unchanged.
    if (request.as === 'admin' && request.rsvpStatus === ERSVPStatus.Going && reply === ERSVPStatus.Waiting)
      return { is: 'failed' };
    const rsvpId = request.rsvpId ?? (await create(choice, request));
    if (!rsvpId) throw new Error(ERROR_NULL_RESPONSE);
    if (!request.sourceId) return { is: 'answered' };

    const { order } = await EventService.getRsvpDetails(event.id, rsvpId);
    return order?.status === EOrderStatus.Failed ? declined(order.payment?.message) : { is: 'answered' };
  } catch (error) {
    noteFailure(error);
    return statusOf(error) === PAYMENT_REQUIRED ? declined(cardRefusalReason(error)) : { is: 'failed' };
  }
}
