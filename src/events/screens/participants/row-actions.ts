/*
 * Decides what an admin or player may do with a participant's row, and how many guests an answer
 * may carry. Both functions work from their arguments alone, so screens and tests can call them in
 * any order.
 */
import { EEventType, ERSVPStatus } from '@/foundation/enums';
import { limitOf } from '../../capacity';
import type { EventInfo, RsvpInfo } from '../../records';
import { hasAnswered, type Participant } from './participant';
import type { ParticipantTab } from './tabs';

export const ACTION_LABELS = {
  view: 'View Player Info',
  notGoing: 'Change status to Not Going',
  going: 'Change status to Going',
  waitlist: 'Move to Waitlist',
  remove: 'Remove from event',
  guests: 'Edit guests',
  message: 'Send Message',
};

export type RowAction = keyof typeof ACTION_LABELS;

export interface RowContext {
  tab: ParticipantTab;
  event: EventInfo | null;
  isAdmin: boolean;
  /** The signed-in user. */
  userId?: number;
}

/** What the sheet of a row offers, in its order. */
export function actionsFor(row: Participant, { tab, event, isAdmin, userId }: RowContext): RowAction[] {
  // A member without an answer gives undefined, so an admin is offered both status changes and
  // nobody is offered a message.
  const rsvp = hasAnswered(row) ? row : undefined;
  const hasWaitlist = event !== null && event.eventType !== EEventType.PrivateEvent && limitOf(event) !== undefined;
  const offered: Record<RowAction, boolean> = {
    view: true,
    notGoing: isAdmin && rsvp?.rsvpStatus !== ERSVPStatus.NotGoing,
    going: isAdmin && rsvp?.rsvpStatus !== ERSVPStatus.Going,
    waitlist: isAdmin && tab === 'going' && hasWaitlist,
    remove: isAdmin && tab !== 'no-reply',
    guests: isAdmin && tab === 'going',
    message: Boolean(rsvp?.user.id) && rsvp?.user.id !== userId,
  };
  return (Object.keys(offered) as RowAction[]).filter((action) => offered[action]);
}

/** An admin may fill all free places with one RSVP's guests. Negative if the event is overbooked. */
export function mostGuestsFor(rsvp: Pick<RsvpInfo, 'guests'>, event: EventInfo, goingTotal: number): number {
  const limit = limitOf(event);
  // `goingTotal` already holds this answer's own guests, so they are added back: with a limit of
  // 20, 18 going and one guest, 20 - 18 + 1 = 3.
  return limit ? limit - goingTotal + rsvp.guests : (event.options.guests ?? 0);
}
