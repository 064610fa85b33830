import type { SportInfo } from '@/events/records';
import type { GroupFilters } from '@/groups/records';

/** What a group plays, and for whom it is. */
export interface GroupDetails extends Omit<GroupFilters, 'youthGroup'> {
  sports: SportInfo[];
}

export const isComplete = (details: Partial<GroupDetails>): details is GroupDetails =>
  Boolean(details.sports?.length && details.groupType && details.ageGroup && details.genderGroup);
