import type { EventInfo, RsvpInfo } from './records';

/** How many places these answers take. */
export const headCountOf = (rsvps: Pick<RsvpInfo, 'guests'>[]) =>
  rsvps.reduce((heads, { guests }) => heads + 1 + guests, 0);

/** How many places an event has; undefined where it takes everybody. A limit of 0 is no limit. */
export const limitOf = ({ options }: Pick<EventInfo, 'options'>): number | undefined =>
  (options.hasParticipantLimit && options.participantLimit) || undefined;
