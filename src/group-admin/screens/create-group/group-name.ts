/*
 * Builds a group's proposed name from its city, its sport and a word for its type.
 */
import type { SportInfo } from '@/events/records';
import { EGroupType } from '@/foundation/enums';
import { getGroupTypeHelper } from '@/foundation/labels/option-labels';

/**
 * Fitness and Training get "Group" after their label, as in "Fitness Group"; a label such as
 * "Team" stands alone.
 */
function typeWord(groupType: EGroupType): string {
  if (groupType === EGroupType.SportsGroup || groupType === EGroupType.Other) return 'Group';
  const { label } = getGroupTypeHelper(groupType);
  return groupType === EGroupType.Fitness || groupType === EGroupType.Training ? `${label} Group` : label;
}

/** The name that the wizard proposes, such as "Los Angeles Soccer Team". */
export function generateGroupName(
  city: string | null,
  sports: Pick<SportInfo, 'name'>[],
  groupType: EGroupType,
): string {
  // Only a single sport is named; none or several become "Sports".
  const sportWord = sports.length === 1 ? sports[0]?.name : 'Sports';
  // Dropping empty parts before joining avoids a leading space when the city is null.
  return [city, sportWord, typeWord(groupType)].filter(Boolean).join(' ');
}
