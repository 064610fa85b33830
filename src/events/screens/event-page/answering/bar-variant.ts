import { EEventType, ERSVPStatus } from '@/foundation/enums';
import type { EventInfo } from '../../../records';
import { hasStarted, hasWaitlist, isFull, isRsvpClosed, isRunning } from '../event-state';
import type { EventUser } from './attendees';

export type BarVariant =
  | 'canceled'
  | 'past'
  | 'begun'
  | 'closed'
  | 'pending'
  | 'join'
  | 'uninvited'
  | 'empty'
  | 'going'
  | 'notGoing'
  | 'waiting'
  | 'full'
  | 'noPlace'
  | 'unanswered';

/** What the bar offers. The first rule that fits decides. */
export function barVariantOf(
  event: EventInfo,
  user: EventUser,
  answer: ERSVPStatus | undefined,
  now: Date,
): BarVariant {
  if (event.isCanceled) return 'canceled';
  if (hasStarted(event, now)) return isRunning(event, now) ? 'begun' : 'past';
  if (isRsvpClosed(event, now)) return 'closed';
  // A user who has left the group keeps a place that is paid for, and can give it back and take it again.
  const hasPlace = answer === ERSVPStatus.Going || user.unusedPlaces > 0;
  // Some members pay nothing, so nobody can answer before it is known whether the user is a member.
  if (user.hasFailed && !hasPlace) return 'empty';
  if (event.eventType !== EEventType.PublicEvent && !user.isMember && !hasPlace) {
    if (user.isCandidate) return 'pending';
    return user.isNotMember ? 'join' : 'empty';
  }
  if (!user.isInvited) return 'uninvited';
  if (answer === ERSVPStatus.Going) return 'going';
  if (answer === ERSVPStatus.NotGoing) return 'notGoing';
  // To a private event, "Waiting" is an invitation that has no answer yet.
  if (answer === ERSVPStatus.Waiting && event.eventType !== EEventType.PrivateEvent) return 'waiting';
  if (!isFull(event)) return 'unanswered';
  return hasWaitlist(event) ? 'full' : 'noPlace';
}

/** Whether the bar has a button that asks for a place. */
export const offersPlace = (variant: BarVariant, event: EventInfo) =>
  variant === 'unanswered' || (variant === 'notGoing' && !isFull(event));
