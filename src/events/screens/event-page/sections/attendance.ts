import { EEventType } from '@/foundation/enums';
import { headCountOf } from '../../../places';
import type { EventInfo, RsvpInfo } from '../../../records';

const PLAIN_AVATARS = 3;

/** The first answers get a plain picture. The next one stands for all other heads, itself and every guest included. */
export const avatarsOf = <Answer extends Pick<RsvpInfo, 'guests'>>(rsvps: Answer[]) =>
  rsvps.slice(0, PLAIN_AVATARS + 1).map((rsvp, index) => ({
    rsvp,
    overLayNumber: index < PLAIN_AVATARS ? undefined : headCountOf(rsvps) - PLAIN_AVATARS,
  }));

/** How many people an event has reached; a public one doesn't tell. */
export function reachOf({ eventType, rsvpCount, seenByCount }: EventInfo): string | undefined {
  if (eventType === EEventType.PublicEvent) return undefined;
  return eventType === EEventType.PrivateEvent ? `∙ ${rsvpCount} Invited` : `∙ Seen by ${seenByCount}`;
}
