import {
  getClientAgeHelper,
  getCoachingExperienceHelper,
  getCoachingPositionHelper,
  getSpecialItemsHelper,
} from '@/foundation/labels/option-labels';
import type { CoachInfo } from '../../records';

const labelsOf = (values: string[], optionOf: (value: string) => { label: string }) =>
  values.map((value) => optionOf(value).label).join(', ');

export const experienceText = ({ experience }: CoachInfo) =>
  `${getCoachingExperienceHelper(experience).label} of experience`;

export const coachingFacts = ({ clientAgeGroups, coachingPositions, specialItems }: CoachInfo) => [
  { title: 'Age', value: labelsOf(clientAgeGroups, getClientAgeHelper) },
  { title: 'Coaching Position', value: labelsOf(coachingPositions, getCoachingPositionHelper) },
  { title: 'Specialties', value: labelsOf(specialItems, getSpecialItemsHelper) },
];

/** Places that were left empty in the form have no line. */
export const locationLines = (locations: ({ placeName?: string | null; address?: string | null } | null)[]) =>
  locations
    .filter((place) => place !== null)
    .map(({ placeName, address }) => [placeName, address?.replace(', USA', '')].filter(Boolean).join(', '))
    .map((line, index) => `${index + 1}. ${line}`);
