import type { Draft } from '@reduxjs/toolkit';
import { reducerOf } from '@/foundation/store/reducer';
import type { MemberInfo } from '@/members/records';
import { GET_PLAYER_GROUPS_SUCCESS } from '@/user/actions';
import * as does from './actions';
import type { GroupInfo } from './records';

export interface GroupState {
  /** The signed-in user's groups in the order of the user's choice; null until they have been read. */
  myGroups: GroupInfo[] | null;
  /** Groups near the user's home. */
  mainGroups: GroupInfo[];
  /** The first members of the group whose settings are open. */
  currentMembers: MemberInfo[];
  /** The group that was opened last: member, event, e-mail, training and chat screens act on it. Null or absent if none. */
  selectedGroup?: GroupInfo | null;
  selectedGroupMetaData: { subGroups: GroupInfo[] } | null;
  /** The user's own members in the selected group: the user and the user's family. Null until they have been read. */
  myMembers: MemberInfo[] | null;
  /** The member as whom the user acted last. `selectedMemberOf` tells who it is now. */
  selectedMember: MemberInfo | null;
  /** Whether the user has chosen this member in "View as". */
  isOwnChoice: boolean;
}

declare module '@/foundation/store/state' {
  interface RootState {
    group: GroupState;
  }
}

const initial: GroupState = {
  myGroups: null,
  mainGroups: [],
  currentMembers: [],
  selectedGroup: undefined,
  selectedGroupMetaData: null,
  myMembers: null,
  selectedMember: null,
  isOwnChoice: false,
};

/** The chosen member is kept, since another group of the same club may list it too. */
function clearSelection(state: Draft<GroupState>): undefined {
  state.selectedGroup = undefined;
  state.selectedGroupMetaData = null;
  state.myMembers = null;
}

/** The list of groups must not show an older name or photo than the group's own page. */
function show(state: Draft<GroupState>, group: GroupInfo) {
  state.selectedGroup = group;
  const row = state.myGroups?.find(({ id }) => id === group.id);
  if (row) Object.assign(row, group);
}

export const group = reducerOf(initial, (on) => {
  on([GET_PLAYER_GROUPS_SUCCESS, does.UPDATE_GROUP_SUCCESS], (state, { groups }) => {
    state.myGroups = groups;
  });
  on(does.LEAVE_GROUP_SUCCESS, (state, { groupId, memberId }) => {
    const left = state.myGroups?.find(({ id }) => id === groupId);
    if (!left) return;
    left.members = left.members?.filter(({ id }) => id !== memberId);
    // The user may still be in the group through a family member.
    if (!left.members?.length) state.myGroups = (state.myGroups ?? []).filter(({ id }) => id !== groupId);
  });
  on(does.GROUP_IS_LOST, (state, { groupId }) => {
    if (state.myGroups) state.myGroups = state.myGroups.filter(({ id }) => id !== groupId);
  });
  on(does.GET_MAIN_GROUPS_SUCCESS, (state, { groups }) => {
    state.mainGroups = groups;
  });
  on(does.GET_CURRENT_MEMBERS_SUCCESS, (state, { members }) => {
    state.currentMembers = members;
  });

  on(does.GET_SELECTED_GROUP_SUCCESS, (state, { selectedGroup }) => {
    if (selectedGroup?.id !== state.selectedGroup?.id) clearSelection(state);
    if (selectedGroup) show(state, selectedGroup);
    else state.selectedGroup = selectedGroup;
  });
  on(does.REFRESH_SELECTED_GROUP_SUCCESS, (state, { group }) => {
    if (state.selectedGroup?.id === group.id) show(state, group);
  });
  on(does.DELETE_GROUP_SUCCESS, clearSelection);
  on(does.GET_MY_MEMBERS_SUCCESS, (state, { members }) => {
    state.myMembers = members;
    // The list of groups tells the rights until they are read the next time.
    const row = state.myGroups?.find(({ id }) => id === state.selectedGroup?.id);
    for (const own of row?.members ?? []) own.roles = members.find(({ id }) => id === own.id)?.roles ?? [];
  });
  on(does.SELECT_MEMBER_USER, (state, { member, isOwnChoice = false }) => {
    state.selectedMember = member ?? null;
    state.isOwnChoice = isOwnChoice;
  });
  on(does.GET_SUBGROUPS_SUCCESS, (state, { subgroups }) => {
    state.selectedGroupMetaData = { subGroups: subgroups };
  });
  on(does.DEHYDRATE_GROUP_STORE, () => initial);
});
