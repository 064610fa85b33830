/*
 * Takes one of the user's members out of a group and has the list of groups read again, whether
 * leaving succeeded or failed. After a success the store hears of it first, then the app navigates
 * back, and last the group is deselected if it was the selected one. After a failure the user
 * stays on the screen and sees a modal.
 */
import { call, put, select } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { doOnce } from '@/foundation/http/write-once';
import { goBack } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { UserService } from '@/user/service';
import * as does from '../actions';
import { isGroupSelected } from '../selectors';
import { GroupService } from '../service';
import { reloadMyGroups } from './my-groups';

export const leaveGroup = () =>
  oneAtATime(does.LEAVE_GROUP_REQUEST, ({ userId, groupId, memberId }) =>
    whilePending(leave(userId, groupId, memberId)),
  );

function* leave(userId: number, groupId: number, memberId: number) {
  try {
    yield* call(doOnce, {
      send: () => UserService.leaveGroup(userId, groupId, memberId),
      isDone: () => hasLeft(userId, groupId, memberId),
      whether: 'you have left the group',
      what: { groupId, memberId },
    });
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(does.LEAVE_GROUP_FAILURE));
    yield* put(openGlobalFailModal(error, { text: 'Failed leaving group. Please try again' }));
    yield* reloadMyGroups();
    // Returned in place of a rethrow, because the modal above has already told the user.
    return TOLD;
  }
  yield* put(action(does.LEAVE_GROUP_SUCCESS, { groupId, memberId }));
  yield* reloadMyGroups();
  yield* call(goBack);
  yield* closeGroup(groupId);
  return DONE;
}

async function hasLeft(userId: number, groupId: number, memberId: number) {
  const group = (await GroupService.getMyGroups(userId)).find(({ id }) => id === groupId);
  // Also true if the group is missing from the list or comes without members: the optional chain
  // then gives undefined, which the negation turns into true.
  return !group?.members?.some(({ id }) => id === memberId);
}

/** Deselects a group that was left or deleted, so that no screen keeps acting on it. */
export function* closeGroup(groupId: number) {
  if (yield* select(isGroupSelected(groupId))) yield* put(action(does.DELETE_GROUP_SUCCESS));
}
