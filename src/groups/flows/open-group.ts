/*
 * Loads a group by its id and makes it the selected one, or refreshes the one that is selected.
 * Opening for the group home and for other screens differs mainly in what a failure does: the home
 * shows a modal unless the group is gone, while the other way returns an outcome and may clear the
 * selection. Both store the group through storeSelectedGroup, which also requests the user's
 * members in it.
 */
import { call, put, select } from 'typed-redux-saga';
import { CREATE_GROUP_CHANNEL_REQUEST } from '@/chat/actions';
import { getGroupCoaches } from '@/coaching/actions';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { DONE, failed } from '@/foundation/flows/outcome';
import { newestWins } from '@/foundation/flows/waiting';
import { isGone } from '@/foundation/http/failure';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import * as does from '../actions';
import type { GroupInfo } from '../records';
import { selectedGroupOf } from '../selectors';
import { GroupService } from '../service';

type GroupId = number | null | undefined;

/** One flow serves the group home and all other screens: only one group is selected, so the newest request of either wins. */
export const openGroup = () =>
  newestWins<{ groupId?: GroupId }>(
    [does.GET_GROUP_HOME_REQUEST, does.GET_SELECTED_GROUP_REQUEST],
    function* ({ type, groupId }) {
      if (type === does.GET_SELECTED_GROUP_REQUEST) return yield* selectGroup(groupId);
      // Without an id the request for the group home ends here, with no action dispatched.
      if (groupId) yield* getGroupHome(groupId);
    },
  );

function* getGroupHome(groupId: number) {
  try {
    const group = yield* call(GroupService.getGroupById, groupId);
    if (group) yield* storeSelectedGroup(group);
    else yield* put(action(does.GET_SELECTED_GROUP_FAILURE));
  } catch (error) {
    noteFailure(error);
    // A group that is gone is reported as lost in place of the failure action and the modal, which
    // are left to other errors.
    if (isGone(error)) return yield* put(action(does.GROUP_IS_LOST, { groupId }));
    yield* put(action(does.GET_SELECTED_GROUP_FAILURE));
    const text = 'There was an error fetching your group. Please try again later.';
    yield* put(openGlobalConfirmModal({ headerText: 'Error', text }));
  }
}

function* selectGroup(groupId: GroupId) {
  if (!groupId) {
    // An empty id clears the selection without a request. Undefined is stored as undefined, while
    // null and 0 both become null.
    yield* put(action(does.GET_SELECTED_GROUP_SUCCESS, { selectedGroup: groupId === undefined ? undefined : null }));
    return DONE;
  }
  // Read before the request, because the error branch needs to know whether a group was selected
  // when this one was asked for.
  const former = yield* select(selectedGroupOf);
  try {
    const group = yield* call(GroupService.getGroupById, groupId);
    if (!group) {
      yield* put(action(does.GET_SELECTED_GROUP_FAILURE));
      return failed();
    }
    // Only an explicit null asks for a channel. A group whose channelId is undefined passes
    // without one being requested.
    if (group.channelId === null) yield* put(action(CREATE_GROUP_CHANNEL_REQUEST, { group }));
    yield* storeSelectedGroup(group);
    yield* put(getGroupCoaches());
    return DONE;
  } catch (error) {
    noteFailure(error);
    yield* put(action(does.GET_SELECTED_GROUP_FAILURE));
    if (isGone(error)) yield* put(action(does.GROUP_IS_LOST, { groupId }));
    // With no group selected before, the selection is set to null. A former group is not replaced
    // here.
    if (!former) yield* put(action(does.GET_SELECTED_GROUP_SUCCESS, { selectedGroup: null }));
    return failed(error);
  }
}

export const refreshSelectedGroup = () =>
  newestWins(does.REFRESH_SELECTED_GROUP_REQUEST, function* () {
    const open = yield* select(selectedGroupOf);
    if (!open) return;
    // Sent before the group is read, so the members are requested even if that read fails.
    yield* put(action(does.GET_MY_MEMBERS_REQUEST, { groupId: open.id }));
    try {
      const group = yield* call(GroupService.getGroupById, open.id);
      // If no group comes back, the selected one stays as it is and the outcome still counts as
      // done.
      if (group) yield* put(action(does.REFRESH_SELECTED_GROUP_SUCCESS, { group }));
      return DONE;
    } catch (error) {
      noteFailure(error);
      return failed(error);
    }
  });

/** Selects the group and loads the user's members in it, whose roles decide the user's rights. */
export function* storeSelectedGroup(group: GroupInfo) {
  yield* put(action(does.GET_SELECTED_GROUP_SUCCESS, { selectedGroup: group }));
  yield* put(action(does.GET_MY_MEMBERS_REQUEST, { groupId: group.id }));
}
