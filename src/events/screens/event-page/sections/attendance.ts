import { EEventType } from '@/foundation/enums';
import { headCountOf } from '../../../capacity';
import type { EventInfo, RsvpInfo } from '../../../records';

const PLAIN_AVATARS = 3;

/** The first RSVPs get a plain avatar. The next one shows "+N" for everybody else, itself and all guests included. */
export const avatarsOf = <Answer extends Pick<RsvpInfo, 'guests'>>(rsvps: Answer[]) =>
  rsvps.slice(0, PLAIN_AVATARS + 1).map((rsvp, index) => ({
    rsvp,
    overLayNumber: index < PLAIN_AVATARS ? undefined : headCountOf(rsvps) - PLAIN_AVATARS,
  }));

/** How many people were invited to the event or have seen it. Not shown for public events. */
export function reachTextOf({ eventType, rsvpCount, seenByCount }: EventInfo): string | undefined {
  if (eventType === EEventType.PublicEvent) return undefined;
  return eventType === EEventType.PrivateEvent ? `∙ ${rsvpCount} Invited` : `∙ Seen by ${seenByCount}`;
}
