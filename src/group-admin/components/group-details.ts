import type { SportInfo } from '@/events/records';
import type { GroupFilters } from '@/groups/records';

/** A group's sports, type and target audience. */
export interface GroupDetails extends Omit<GroupFilters, 'youthGroup'> {
  sports: SportInfo[];
}

export const isComplete = (details: Partial<GroupDetails>): details is GroupDetails =>
  Boolean(details.sports?.length && details.groupType && details.ageGroup && details.genderGroup);
