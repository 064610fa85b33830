import { EGenderV510 } from '@/foundation/enums';
import {
  ageTypes,
  boardPostAgeTypes,
  eventAgeTypes,
  genderTypes,
  genderV510Types,
  postAgeTypes,
  skillTypes,
} from '@/foundation/options/audience';
import { boardTopics } from '@/foundation/options/boards';
import {
  clientAgeGroups,
  coachingExperienceTypes,
  coachingPositions,
  courseTypes,
  preferredDays,
  preferredTimes,
  specialItems,
} from '@/foundation/options/coaching';
import { eventKinds, fieldTypes } from '@/foundation/options/events';
import { groupTypes } from '@/foundation/options/groups';
import type { OptionItem } from '@/foundation/options/option';
import { sportTypes } from '@/foundation/options/sports';

/** Makes the function that finds a value's option, or "-" with the fallback value for a missing or unknown one. */
function lookup<Value extends string | number, Fallback extends string | number | null>(
  options: readonly OptionItem<Value>[],
  fallback: Fallback,
) {
  return (value: string | number | null | undefined): { readonly label: string; readonly value: Value | Fallback } =>
    options.find((option) => option.value === value) ?? { label: '-', value: fallback };
}

export const getGroupTypeHelper = lookup(groupTypes, -1);
export const getAgeHelper = lookup(ageTypes, '');
export const getEventAge = lookup(eventAgeTypes, null);
export const getGenderCompositionHelper = lookup(genderTypes, -1);
export const getSkillLevelHelper = lookup(skillTypes, -1);
/** @unused */
export const getFieldHelper = lookup(fieldTypes, -1);
export const getEventKind = lookup(eventKinds, null);
export const getGenderV510 = lookup(genderV510Types, EGenderV510.None);
export const getCoachingExperienceHelper = lookup(coachingExperienceTypes, null);
export const getClientAgeHelper = lookup(clientAgeGroups, null);
export const getCoachingPositionHelper = lookup(coachingPositions, null);
export const getSpecialItemsHelper = lookup(specialItems, null);
export const getCourseType = lookup(courseTypes, null);
export const getPreferredDay = lookup(preferredDays, null);
export const getPreferredTime = lookup(preferredTimes, null);
/** @unused */
export const getBoardPostAgeHelper = lookup(boardPostAgeTypes, -1);
/** @unused */
export const getBoardTopicHelper = lookup(boardTopics, -1);
/** @unused */
export const getPostAgeHelper = lookup(postAgeTypes, '');
/** @unused */
export const getSportsType = lookup(sportTypes, null);
