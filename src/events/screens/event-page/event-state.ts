import { EEventType } from '@/foundation/enums';
import { readUTC } from '@/foundation/time/zones';
import { limitOf } from '../../capacity';
import type { EventInfo } from '../../records';

const hasPassed = (time: string, now: Date) => readUTC(time) <= now;

export const hasStarted = ({ schedule }: EventInfo, now: Date) => hasPassed(schedule.onStart, now);

export const isRunning = (event: EventInfo, now: Date) => hasStarted(event, now) && readUTC(event.schedule.onEnd) > now;

/** An event without an end of its own is over once it has started. */
export const isPastEvent = (event: EventInfo, now: Date) => hasStarted(event, now) && !isRunning(event, now);

export const isRsvpClosed = ({ options }: EventInfo, now: Date) =>
  options.hasRegistrationDeadLine && hasPassed(options.rsvpDeadLine, now);

const placesLeft = (event: EventInfo) => (limitOf(event) ?? Infinity) - event.summary.going;

export const isFull = (event: EventInfo) => placesLeft(event) <= 0;

/** How many guests one answer may bring now: the user needs a place too. */
export const mostGuests = (event: EventInfo) =>
  event.options.allowGuests ? Math.max(0, Math.min(event.options.guests, placesLeft(event) - 1)) : 0;

/** Of the guests that the user has chosen, those for whom there is still room. The waitlist takes them all. */
export const guestsWithin = (event: EventInfo, guests: number) =>
  isFull(event) ? guests : Math.min(guests, mostGuests(event));

/** A private event has no waitlist. */
export const hasWaitlist = ({ eventType }: EventInfo) => eventType !== EEventType.PrivateEvent;
