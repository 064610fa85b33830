import { EGroupPriority } from '@/foundation/enums';
import type { GroupInfo } from './records';

/** Whether the group is pinned, listed or hidden. It is stored on the first of the user's members in the group. */
export const priorityOf = ({ members }: GroupInfo) => members?.[0]?.priority;

export const isPinned = (group: GroupInfo) => priorityOf(group) === EGroupPriority.Pinned;
export const isHidden = (group: GroupInfo) => priorityOf(group) === EGroupPriority.Hidden;
/** So is a group without a priority, or with one that the app doesn't know. */
export const isListed = (group: GroupInfo) => !isPinned(group) && !isHidden(group);

export const withPriority = (group: GroupInfo, priority: EGroupPriority): GroupInfo => ({
  ...group,
  members: group.members?.map((member, index) => (index === 0 ? { ...member, priority } : member)),
});
