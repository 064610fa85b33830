/*
 * Pairs each type of group with its label, as a constant list without logic.
 */
import { EGroupType } from '@/foundation/enums';
import type { OptionItem } from './option';

/**
 * A combined label is one value: "Club & League" is `ClubLeague`, distinct from both `Club` and
 * `LeagueTournament`, so a comparison with `Club` doesn't match it.
 */
export const groupTypes: readonly OptionItem<EGroupType>[] = [
  { label: 'Pickup Group ', value: EGroupType.Pickup },
  { label: 'Sports Group ', value: EGroupType.SportsGroup },
  { label: 'Team', value: EGroupType.Team },
  { label: 'Club', value: EGroupType.Club },
  { label: 'League/Tournament', value: EGroupType.LeagueTournament },
  { label: 'Club & League', value: EGroupType.ClubLeague },
  { label: 'Facility', value: EGroupType.Facility },
  { label: 'Training', value: EGroupType.Training },
  { label: 'Fitness', value: EGroupType.Fitness },
  { label: 'Other', value: EGroupType.Other },
];
