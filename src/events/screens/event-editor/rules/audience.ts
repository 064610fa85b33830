import {
  type EAmenity,
  type EEvent,
  EEventAgeGroup,
  EGenderComposition,
  ESkillLevel,
  type EYouthGroup,
} from '@/foundation/enums';
import { getEventAge } from '@/foundation/labels/option-labels';
import { amenityTypes } from '@/foundation/options/events';
import type { GroupInfo } from '@/groups/records';
import type { EventFilters, EventInfo, SportInfo } from '../../../records';

/** What is entered for a public event only: for whom it is, and what it offers. */
export interface AudienceForm {
  sport?: SportInfo;
  publicEventType?: EEvent;
  ageGroup?: EEventAgeGroup;
  youthGroups: EYouthGroup[];
  genderGroup: EGenderComposition;
  skillLevel: ESkillLevel;
  amenities: EAmenity[];
}

/** Defaults come from the copied event first, then from the group. */
export function audienceOfNewEvent(group: GroupInfo | null, copied?: EventInfo): AudienceForm {
  const own = copied?.filters;
  const levels = [own?.skillLevel, group?.filters.skillLevel];
  return {
    sport: own?.sport,
    publicEventType: own?.publicEventType,
    ageGroup: own?.ageGroup ?? EEventAgeGroup.AllAges,
    youthGroups: own?.youthGroups ?? [],
    genderGroup: own?.genderGroup ?? group?.filters.genderGroup ?? EGenderComposition.Co,
    skillLevel: levels.find((level) => level && level !== ESkillLevel.None) ?? ESkillLevel.Any,
    amenities: (copied && (own?.amenities ?? group?.filters.amenities)) ?? [],
  };
}

export const audienceOfEvent = ({ filters }: EventInfo): AudienceForm => ({
  sport: filters?.sport,
  publicEventType: filters?.publicEventType,
  ageGroup: filters?.ageGroup,
  youthGroups: filters?.youthGroups ?? [],
  genderGroup: filters?.genderGroup ?? EGenderComposition.Co,
  skillLevel: filters?.skillLevel ?? ESkillLevel.Any,
  amenities: filters?.amenities ?? [],
});

const listedAmenities = amenityTypes.map(({ value }) => value);

/** Undefined while the kind or the age is missing. */
export function filtersOf(audience: AudienceForm): EventFilters | undefined {
  const { publicEventType, ageGroup, youthGroups, genderGroup, skillLevel, amenities } = audience;
  if (!publicEventType || !ageGroup) return undefined;
  return {
    publicEventType,
    skillLevel,
    genderGroup,
    ageGroup,
    youthGroups: ageGroup === EEventAgeGroup.Youth ? youthGroups : [],
    amenities: [
      ...listedAmenities.filter((amenity) => amenities.includes(amenity)),
      // An event may offer what only a later release of the app lists.
      ...amenities.filter((amenity) => !listedAmenities.includes(amenity)),
    ],
  };
}

/** The age text of the edit screen, without birth years: "Youth (U10,U12)". */
export function shortAgeText({ ageGroup, youthGroups }: AudienceForm): string {
  if (ageGroup !== EEventAgeGroup.Youth) return getEventAge(ageGroup).label;
  return youthGroups.length > 0 ? `Youth (${youthGroups.join(',')})` : '-';
}
