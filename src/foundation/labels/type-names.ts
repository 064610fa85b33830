import { EEventType, EGroupType, EPostEvent, EPostGroup } from '@/foundation/enums';

export function getEventType(type: EEventType | null | undefined): string | undefined {
  switch (type) {
    case EEventType.PublicEvent:
      return 'Public Event';
    case EEventType.PrivateEvent:
      return 'Private Event';
    case EEventType.GroupEvent:
      return 'Group Event';
    case EEventType.Game:
      return 'Game';
    default:
      return undefined;
  }
}

/** The short names on group cards; the choosers use the longer ones of `groupTypes`. */
export function getGroupType(type: EGroupType | null | undefined): string {
  switch (type) {
    case EGroupType.LeagueTournament:
      return 'League or Tournament';
    case EGroupType.Club:
      return 'Club';
    case EGroupType.Team:
      return 'Team';
    case EGroupType.Facility:
      return 'Facility';
    case EGroupType.ClubLeague:
      return 'Club or League';
    case EGroupType.Other:
      return 'Other';
    default:
      return 'Pickup';
  }
}

/** @unused */
export function getEventPostType(type: EPostEvent | null | undefined): string {
  return type === EPostEvent.Tournament || type === EPostEvent.League ? type : '';
}

/** @unused */
export function getGroupPostType(type: EPostGroup | null | undefined): string | undefined {
  return type === EPostGroup.Club ? 'Club' : type === EPostGroup.Team ? 'Team' : undefined;
}
