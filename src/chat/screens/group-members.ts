import { GroupService } from '@/groups/service';

const WHOLE_GROUP = 9999;

/** All members of a group, as one page. */
export const getAllGroupMembers = (groupId: number) => GroupService.getMembersForGroup(groupId, WHOLE_GROUP);
