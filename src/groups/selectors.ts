import { ERole } from '@/foundation/enums';
import type { RootState } from '@/foundation/store/state';
import type { GroupInfo } from './records';

/** The signed-in user's groups; null until they have been read. */
export const myGroupsOf = ({ group }: RootState) => group.myGroups;

/** For one of the user's groups: whether any of the user's members in it is an admin. */
export const isManagedByUser = ({ members }: GroupInfo) =>
  Boolean(members?.some(({ roles }) => roles.includes(ERole.Admin)));

/** The group that was opened last. */
export const selectedGroupOf = ({ group }: RootState) => group.selectedGroup;

/** For a read of what belongs to a group: its reply counts only while that group is still the selected one. */
export const isSelected =
  (groupId: number) =>
  ({ group }: RootState) =>
    group.selectedGroup?.id === groupId;

/** As whom the user can look at the selected group: in person, or as somebody of the family. */
export const myMembersOf = ({ group }: RootState) => group.myMembers;

/** The selected group's events as far as their pages have been read. */
export const groupEventsOf = ({ entities }: RootState) => entities.group.events;

/** As whom the user looks at the selected group. */
export const selectedMemberOf = ({ group }: RootState) => group.selectedMember;

/** Whether the user manages the selected group, as the member that is chosen. */
export const isGroupAdmin = ({ group }: RootState) => Boolean(group.selectedMember?.roles.includes(ERole.Admin));

/** What has come of joining a group from a list, in this run of the app. Older memberships are not known here. */
export const listJoinStatusOf =
  (groupId: number) =>
  ({ ui }: RootState) =>
    ui.group.joinedGroups.find(({ id }) => id === groupId)?.status;

export const isJoiningFromList =
  (groupId: number) =>
  ({ ui }: RootState) =>
    ui.group.pendingGroups.includes(groupId);
