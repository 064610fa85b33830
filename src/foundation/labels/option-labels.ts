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
  specialItems,
} from '@/foundation/options/coaching';
import { eventKinds, fieldTypes } from '@/foundation/options/events';
import { groupTypes } from '@/foundation/options/groups';
import { sportTypes } from '@/foundation/options/sports';
import { lookup } from './lookup';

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
/** @unused */
export const getBoardPostAgeHelper = lookup(boardPostAgeTypes, -1);
/** @unused */
export const getBoardTopicHelper = lookup(boardTopics, -1);
/** @unused */
export const getPostAgeHelper = lookup(postAgeTypes, '');
/** @unused */
export const getSportsType = lookup(sportTypes, null);
