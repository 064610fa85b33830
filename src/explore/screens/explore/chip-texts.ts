/*
 * Turns the chosen sports and the applied filter into the texts of the header's chips, by
 * functions without state.
 */
import type { SportInfo } from '@/events/records';
import { EAgeGroup } from '@/foundation/enums';
import { getClientAgeHelper, getEventAge } from '@/foundation/labels/option-labels';
import { DEFAULT_FILTER, type ExploreFilter } from '@/ui/pickers/explore-filter';
import type { ExploreTab } from '../../tabs';

/**
 * Looks at the first two entries only: Tennis alone reads "Sport ・ Tennis", Tennis with Soccer
 * "Sports ・ Multiple".
 */
export function sportText([first, second]: SportInfo[]): string {
  if (!first) return 'All Sports';
  return second ? 'Sports ・ Multiple' : `Sport ・ ${first.name}`;
}

/** Each tab has an age filter of its own. */
export function ageText(tab: ExploreTab, filters?: ExploreFilter): string {
  // An unset event age, or Mixed for groups, falls through to "All Ages". For coaches an applied
  // filter is enough to name its age.
  if (tab === 'events' && filters?.eventAgeGroup) return `Age ・ ${getEventAge(filters.eventAgeGroup).label}`;
  if (tab === 'groups' && filters && filters.ageGroup !== EAgeGroup.Mixed) return `Age ・ ${filters.ageGroup}`;
  if (tab === 'coaches' && filters) return `Age ・ ${getClientAgeHelper(filters.coachAge).label}`;
  return 'All Ages';
}

export const distanceText = ({ distance }: ExploreFilter = DEFAULT_FILTER) => `Distance ・ ${distance} miles`;
