import { EEventType, EGroupType, EPostEvent, EPostGroup } from '@/foundation/enums';

const EVENT_TYPES: Record<EEventType, string> = {
  [EEventType.PublicEvent]: 'Public Event',
  [EEventType.PrivateEvent]: 'Private Event',
  [EEventType.GroupEvent]: 'Group Event',
  [EEventType.Game]: 'Game',
};

export const getEventType = (type: EEventType | null | undefined): string | undefined =>
  type ? EVENT_TYPES[type] : undefined;

/** The short names on group cards; the choosers use the longer ones of `groupTypes`. */
const GROUP_TYPES: Partial<Record<EGroupType, string>> = {
  [EGroupType.LeagueTournament]: 'League or Tournament',
  [EGroupType.Club]: 'Club',
  [EGroupType.Team]: 'Team',
  [EGroupType.Facility]: 'Facility',
  [EGroupType.ClubLeague]: 'Club or League',
  [EGroupType.Other]: 'Other',
};

export const getGroupType = (type: EGroupType | null | undefined): string => (type && GROUP_TYPES[type]) || 'Pickup';

/** @unused */
export function getEventPostType(type: EPostEvent | null | undefined): string {
  return type === EPostEvent.Tournament || type === EPostEvent.League ? type : '';
}

/** @unused */
export function getGroupPostType(type: EPostGroup | null | undefined): string | undefined {
  return type === EPostGroup.Club ? 'Club' : type === EPostGroup.Team ? 'Team' : undefined;
}
