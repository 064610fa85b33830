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

/** Flows use it to discard a response that arrives after another group was selected. */
export const isGroupSelected =
  (groupId: number) =>
  ({ group }: RootState) =>
    group.selectedGroup?.id === groupId;

/** The user's own members in the selected group: the user and the user's family. */
export const myMembersOf = ({ group }: RootState) => group.myMembers;

/** The selected group's events as far as their pages have been read. */
export const groupEventsOf = ({ entities }: RootState) => entities.group.events;

/** The loading state of the selected group together with the user's members in it. */
export const openingPhaseOf = ({ ui }: RootState) => ui.group.openingPhase ?? 'loading';

/** Events are read for a member, so they wait for the user's members and fail with them, or where there are none. */
export function groupEventsPhaseOf(state: RootState) {
  if (myMembersOf(state).length > 0) return state.ui.group.eventsPhase ?? 'loading';
  return openingPhaseOf(state) === 'loading' ? 'loading' : 'failed';
}

/** The member as whom the user acts in the selected group ("View as"). */
export const selectedMemberOf = ({ group }: RootState) => group.selectedMember;

/** Like `selectedMemberOf`, but undefined while that is still the member of the previously selected group. */
export const loadedSelectedMemberOf = ({ group }: RootState) =>
  group.myMembers.find(({ id }) => id === group.selectedMember?.id);

/** Whether the user manages the selected group, as the member that is chosen. */
export const isGroupAdmin = ({ group }: RootState) => Boolean(group.selectedMember?.roles.includes(ERole.Admin));

/** The user's status in a group that was joined since the app started. Older memberships are not known here. */
export const listJoinStatusOf =
  (groupId: number) =>
  ({ ui }: RootState) =>
    ui.group.joinedGroups.find(({ id }) => id === groupId)?.status;

export const isJoiningFromList =
  (groupId: number) =>
  ({ ui }: RootState) =>
    ui.group.pendingGroups.includes(groupId);
