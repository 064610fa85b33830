import type { EventInfo, RsvpInfo } from './records';

/** The number of people in these RSVPs, guests included. */
export const headCountOf = (rsvps: Pick<RsvpInfo, 'guests'>[]) =>
  rsvps.reduce((heads, { guests }) => heads + 1 + guests, 0);

/** An event's participant limit, or undefined if it has none. A limit of 0 means no limit. */
export const limitOf = ({ options }: Pick<EventInfo, 'options'>): number | undefined =>
  (options.hasParticipantLimit && options.participantLimit) || undefined;
