import type { AnswerCounts } from '@/events/records';
import { ERSVPStatus } from '@/foundation/enums';
import type { PlaceInfo } from '@/foundation/places/place';

export interface Rights {
  isAdmin?: boolean;
  isPrimaryGroup?: boolean;
  isDiscussionPrivate?: boolean;
}

export type Control = 'Schedule' | 'Member' | 'Message' | 'Subgroup' | 'Invite' | 'Discover' | 'Settings';

/** @unused */
export function controlsFor({ isAdmin, isPrimaryGroup, isDiscussionPrivate }: Rights): Control[] {
  if (!isAdmin) return isDiscussionPrivate ? ['Invite', 'Discover'] : ['Message', 'Invite', 'Discover'];
  return ['Schedule', 'Member', 'Message', ...(isPrimaryGroup ? ['Subgroup' as const] : []), 'Invite', 'Settings'];
}

/** @unused */
export function answersText(counts: Partial<AnswerCounts> = {}, hasParticipantLimit = false): string {
  const { going = 0, notGoing = 0, waiting = 0 } = counts;
  return `${going} Going ・ ${notGoing} Not Going${hasParticipantLimit ? ` ・ ${waiting} Waitlist` : ''}`;
}

const OWN_ANSWERS: Partial<Record<ERSVPStatus, string>> = {
  [ERSVPStatus.Going]: 'You are going.',
  [ERSVPStatus.NotGoing]: 'You are not going.',
  [ERSVPStatus.Waiting]: 'You are on the waitlist.',
};

/** @unused */
export const ownAnswerText = (status?: ERSVPStatus | null) => (status && OWN_ANSWERS[status]) || "You haven't replied.";

/** @unused For a place without coordinates the map opens on San Francisco. */
export const mapSearchOf = ({ latitude, longitude, placeId }: Partial<PlaceInfo>) =>
  `https://www.google.com/maps/search/?api=1&query=${latitude || 37.78825},${longitude || -122.4324}` +
  `&query_place_id=${encodeURIComponent(placeId ?? '')}`;
