import { EAgeGroup, EClientAgeGroups, EDistance, type EEventAgeGroup } from '@/foundation/enums';

/** What narrows the lists of things near a place. No control sets the fields that are always null. */
export interface ExploreFilter {
  type: null;
  distance: EDistance;
  /** The age filter for groups. `Mixed` means no filter. */
  ageGroup: EAgeGroup;
  /** The age filter for events. Null means no filter. */
  eventAgeGroup: EEventAgeGroup | null;
  gender: null;
  skill: null;
  playingSurface: null;
  coachAge: EClientAgeGroups;
}

export const DEFAULT_FILTER: ExploreFilter = {
  type: null,
  distance: EDistance.Fifteen,
  ageGroup: EAgeGroup.Mixed,
  eventAgeGroup: null,
  gender: null,
  skill: null,
  playingSurface: null,
  coachAge: EClientAgeGroups.AllAges,
};
