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

/** The user's own members in the selected group: the user and the user's family. */
export const myMembersOf = ({ group }: RootState) => group.myMembers;

/** The selected group's events as far as their pages have been read. */
export const groupEventsOf = ({ entities }: RootState) => entities.group.events;

/** How far the reading of the selected group, and then of the user's members in it, has come. */
export const openingPhaseOf = ({ ui }: RootState) => ui.group.openingPhase ?? 'loading';

/** Events are read for a member, so they wait for the user's members and fail with them. */
export const groupEventsPhaseOf = (state: RootState) =>
  myMembersOf(state).length > 0 ? (state.ui.group.eventsPhase ?? 'loading') : openingPhaseOf(state);

/** The member as whom the user acts in the selected group ("View as"). */
export const selectedMemberOf = ({ group }: RootState) => group.selectedMember;

/** Whether the user manages the selected group, as the member that is chosen. */
export const isGroupAdmin = ({ group }: RootState) => Boolean(group.selectedMember?.roles.includes(ERole.Admin));

/** The status that joining a group from a list has given since the app started. Older memberships are not known here. */
export const listJoinStatusOf =
  (groupId: number) =>
  ({ ui }: RootState) =>
    ui.group.joinedGroups.find(({ id }) => id === groupId)?.status;

export const isJoiningFromList =
  (groupId: number) =>
  ({ ui }: RootState) =>
    ui.group.pendingGroups.includes(groupId);
