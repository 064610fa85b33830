import { EAgeGroup, EClientAgeGroups, EDistance, type EEventAgeGroup } from '@/foundation/enums';

/** What narrows the lists of things near a place. No control sets the fields that are always null. */
export interface ExploreFilter {
  type: null;
  distance: EDistance;
  /** Of groups; `Mixed` lets all through. */
  ageGroup: EAgeGroup;
  /** Null lets all through. */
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
