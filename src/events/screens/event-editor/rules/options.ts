import type { EventForm, FormOptions } from './event-form';
import { isDeadlinePicked, latestDeadline } from './times';

/** The result of changing an option: the new form values, or the message that says why the change is refused. */
export type OptionResult = Partial<EventForm> | { refusal: string };

const FEWEST_PLACES = 6;
const LIMITS_OFFERED = 45;
const MOST_GUESTS = 5;

const countFrom = (first: number, length: number) => Array.from({ length }, (_, index) => first + index);

/** 6 to 50, and higher ones once more than six places are taken. */
export const limitChoices = (placesTaken = 0) => countFrom(Math.max(FEWEST_PLACES, placesTaken), LIMITS_OFFERED);

export const guestChoices = ({ hasParticipantLimit, participantLimit }: FormOptions) =>
  countFrom(1, hasParticipantLimit ? Math.min(MOST_GUESTS, participantLimit - 1) : MOST_GUESTS);

const TOO_LATE = 'You need to give others at least an hour to RSVP to your events.';

export function switchDeadline(isOn: boolean, start: Date, now: Date): OptionResult {
  if (!isOn) return { hasRegistrationDeadLine: false };
  const deadline = latestDeadline(start);
  if (deadline <= now) return { refusal: TOO_LATE };
  return { hasRegistrationDeadLine: true, deadline };
}

/**
 * Why the form can't be sent: its deadline has passed, so nobody could answer the event. An edit may leave a stored deadline that
 * has passed as it is, so that a game can be put off on its own evening.
 */
export function closedMessage(form: EventForm, now: Date, found?: EventForm): string | undefined {
  if (!form.hasRegistrationDeadLine || form.deadline > now) return undefined;
  const isKept = found?.deadline.getTime() === form.deadline.getTime() || !isDeadlinePicked(form);
  return found?.hasRegistrationDeadLine && isKept ? undefined : TOO_LATE;
}

/** The limit begins with room for those who are going. In a new event the waitlist comes and goes with it. */
export const switchLimit = (isOn: boolean, isNew: boolean, { participantLimit }: FormOptions, placesTaken = 0) => ({
  hasParticipantLimit: isOn,
  ...(isOn && { participantLimit: Math.max(participantLimit, placesTaken) }),
  ...(isNew && { isFifoEnabled: isOn }),
});

export function pickLimit(participantLimit: number, { allowGuests, guests }: FormOptions): OptionResult {
  if (allowGuests && (participantLimit <= guests || participantLimit === 1))
    return { refusal: 'Participant limit can not not be lower than the guest count. ' };
  return { participantLimit };
}

export function switchGuests(allowGuests: boolean, options: FormOptions, isNew: boolean): OptionResult {
  if (isNew && options.hasParticipantLimit && options.participantLimit === 1)
    return { refusal: 'Guests can not be set when only allowing 1 participant. ' };
  return { allowGuests };
}
