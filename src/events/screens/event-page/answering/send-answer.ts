import { EOrderStatus, ERSVPStatus } from '@/foundation/enums';
import { ERROR_NULL_RESPONSE, statusOf } from '@/foundation/http/failure';
import { noteFailure } from '@/foundation/reporting/faults';
import { cardRefusalReason } from '@/payments/card-refusal';
import { EventService } from '../../../service';
import { type AnswerRequest, requestFor, type Wish } from './answer-request';

export type AnswerOutcome = { is: 'answered' } | { is: 'failed' } | { is: 'declined'; message: string };

const PAYMENT_REQUIRED = 402;

const declined = (message?: string): AnswerOutcome => ({
  is: 'declined',
  message: message || 'Your card was declined',
});

function create({ event, standing }: Wish, request: AnswerRequest): Promise<number> {
  const { rsvpStatus, guests, sourceId } = request;
  if (request.as === 'user')
    return EventService.createRsvpByUser(standing.userId, event.id, rsvpStatus, guests, sourceId);
  if (request.as === 'admin')
    return EventService.createRsvpByCreator(request.memberId, event.id, event.group.id, rsvpStatus, guests);
  return EventService.createRsvpByMember(request.memberId, event.id, event.group.id, rsvpStatus, guests, sourceId);
}

function change({ event, standing }: Wish, request: AnswerRequest, rsvpId: number): Promise<unknown> {
  const { rsvpStatus, guests, sourceId } = request;
  const body = { guests, rsvpStatus, groupId: event.group.id, sourceId };
  if (request.as === 'user') return EventService.changeRsvpByUser(standing.userId, event.id, rsvpId, body);
  if (request.as === 'admin')
    return EventService.updateRsvpByAdmin(event.group.id, event.id, rsvpId, guests, rsvpStatus);
  return EventService.changeRsvpByMember(request.memberId, event.id, rsvpId, body);
}

/** Gives or changes the user's answer, and finds out whether the card has paid. It never rejects. */
export async function sendAnswer(wish: Wish): Promise<AnswerOutcome> {
  const { event, standing } = wish;
  try {
    // What the page holds may be out of date: an answer whose reply was lost, or one from another device, has been paid for.
    const request = requestFor(wish, (await EventService.getRsvp(event.id, standing.userId)) ?? []);
    if (!request) return { is: 'answered' };

    const reply = request.rsvpId === undefined ? undefined : await change(wish, request, request.rsvpId);
    // The last place has gone meanwhile, and the back end leaves an admin's answer as it was.
    if (request.as === 'admin' && request.rsvpStatus === ERSVPStatus.Going && reply === ERSVPStatus.Waiting)
      return { is: 'failed' };
    const rsvpId = request.rsvpId ?? (await create(wish, request));
    if (!rsvpId) throw new Error(ERROR_NULL_RESPONSE);
    if (!request.sourceId) return { is: 'answered' };

    const { order } = await EventService.getRsvpDetails(event.id, rsvpId);
    return order?.status === EOrderStatus.Failed ? declined(order.payment?.message) : { is: 'answered' };
  } catch (error) {
    noteFailure(error);
    return statusOf(error) === PAYMENT_REQUIRED ? declined(cardRefusalReason(error)) : { is: 'failed' };
  }
}
