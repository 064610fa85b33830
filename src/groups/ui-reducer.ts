import { EMemberStatus } from '@/foundation/enums';
import { reducerOf } from '@/foundation/store/reducer';
import { GET_PLAYER_GROUPS_SUCCESS } from '@/user/actions';
import * as does from './actions';

export interface GroupUiState {
  /** Groups joined since the app started; those that need an admin's approval carry "Requested". */
  joinedGroups: { id: number; status: EMemberStatus }[];
  /** Groups that are being joined from a list. */
  pendingGroups: number[];
  fetchingMyGroups: boolean;
  /** The group that a screen has asked for last. It may still be loading, and so not be selected yet. */
  requestedGroupId?: number | null;
  /** The loading state of that group together with the user's members in it. "lost": the user has none there, or it is gone. */
  openingPhase?: 'loading' | 'ready' | 'failed' | 'lost';
  fetchingCurrentGroup: boolean;
  fetchingEmails: boolean;
}

declare module '@/foundation/store/state' {
  interface UiState {
    group: GroupUiState;
  }
}

const initial: GroupUiState = {
  joinedGroups: [],
  pendingGroups: [],
  fetchingMyGroups: false,
  fetchingCurrentGroup: false,
  fetchingEmails: false,
};

const without = (groups: GroupUiState['joinedGroups'], groupId: number) => groups.filter(({ id }) => id !== groupId);

export const group = reducerOf(initial, (on) => {
  on(does.JOIN_GROUP_LIST_REQUEST, (state, { groupId }) => {
    state.pendingGroups.push(groupId);
  });
  on(does.JOIN_GROUP_LIST_SUCCESS, (state, { joinedGroup }) => {
    state.pendingGroups = state.pendingGroups.filter((id) => id !== joinedGroup.id);
    state.joinedGroups = [...without(state.joinedGroups, joinedGroup.id), joinedGroup];
  });
  on(does.JOIN_GROUP_LIST_FAILURE, (state, { groupId }) => {
    state.pendingGroups = state.pendingGroups.filter((id) => id !== groupId);
    state.joinedGroups = without(state.joinedGroups, groupId);
  });
  on(does.GET_MY_GROUPS_REQUEST, { fetchingMyGroups: true });
  on(GET_PLAYER_GROUPS_SUCCESS, (state, { groups }) => {
    state.fetchingMyGroups = false;
    // An admin has let the user in.
    const isIn = new Set(groups.map(({ id }) => id));
    state.joinedGroups = state.joinedGroups.filter(
      ({ id, status }) => status !== EMemberStatus.Requested || !isIn.has(id),
    );
  });
  on(does.LEAVE_GROUP_SUCCESS, (state, { groupId }) => {
    state.joinedGroups = without(state.joinedGroups, groupId);
  });
  on(does.GROUP_IS_LOST, (state, { groupId }) => {
    // A user who was removed may have asked to join again.
    state.joinedGroups = state.joinedGroups.filter(
      ({ id, status }) => id !== groupId || status === EMemberStatus.Requested,
    );
    if (state.requestedGroupId === groupId) state.openingPhase = 'lost';
  });
  on(does.GET_GROUPS_REQUEST_FAILURE, { fetchingMyGroups: false });
  on(does.GET_GROUP_HOME_REQUEST, (state, { groupId, showLoader = false }) => {
    state.requestedGroupId = groupId;
    state.openingPhase = 'loading';
    state.fetchingCurrentGroup = showLoader;
  });
  on(does.GET_SELECTED_GROUP_REQUEST, (state, { groupId }) => {
    state.requestedGroupId = groupId;
    state.openingPhase = 'loading';
  });
  on(does.GET_SELECTED_GROUP_SUCCESS, { fetchingCurrentGroup: false });
  on(does.GET_SELECTED_GROUP_FAILURE, { fetchingCurrentGroup: false, openingPhase: 'failed' });
  on(does.GET_MY_MEMBERS_SUCCESS, { openingPhase: 'ready' });
  on(does.GET_MY_MEMBERS_FAILURE, { openingPhase: 'failed' });
  on(does.GET_EMAILS_REQUEST, { fetchingEmails: true });
  on([does.GET_EMAILS_SUCCESS, does.GET_EMAILS_FAILURE], { fetchingEmails: false });
  on(does.DEHYDRATE_GROUP_STORE, () => initial);
});
