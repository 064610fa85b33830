/*
 * Keeps the user's list of groups in the store: reads it, sorts it and saves changed priorities.
 * Reading, sorting and showing a saved priority all end in the same success action, which replaces
 * the whole list, so each of them sorts before it dispatches. The sort order lives in device
 * storage and is looked up through storedOrder when the request names none. Other flows ask for a
 * fresh list through reloadMyGroups.
 */
import { call, put, select } from 'typed-redux-saga';
import { REFRESH_PENDING_END } from '@/foundation/common/actions';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { type EGroupPriority, EMyGroupsSort } from '@/foundation/enums';
import { DONE, failed, TOLD } from '@/foundation/flows/outcome';
import { newestWins, oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { doOnce } from '@/foundation/http/write-once';
import { goBack } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { getMyGroupsSortType, setMyGroupsSortType } from '@/foundation/storage/my-groups';
import { action } from '@/foundation/store/actions';
import { GET_PLAYER_GROUPS_SUCCESS } from '@/user/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { noticeLostGroup } from '../membership';
import { withPriority } from '../priority';
import type { GroupInfo } from '../records';
import { myGroupsOf } from '../selectors';
import { GroupService } from '../service';
import { sortGroups, withVisitsOf } from '../sort-groups';

/** The newest request wins: it usually follows a change that a request still in flight would miss. */
export const getMyGroups = () =>
  newestWins(does.GET_MY_GROUPS_REQUEST, function* ({ userId, keepsOrder }) {
    let outcome = DONE;
    try {
      const groups = yield* call(GroupService.getMyGroups, userId);
      const sort = yield* call(storedOrder);
      // Only a request that keeps the order takes the list on screen into account. Otherwise null
      // is passed on and the sorting rests on the groups just read.
      const shown = keepsOrder ? yield* select(myGroupsOf) : null;
      yield* put(action(GET_PLAYER_GROUPS_SUCCESS, { groups: sortGroups(withVisitsOf(shown, groups), sort) }));
    } catch (error) {
      outcome = failed(error);
      yield* checkTimeout(error);
      yield* put(action(does.GET_GROUPS_REQUEST_FAILURE));
    }
    // Stands after the try block so that a failure handled above ends the pending refresh as well.
    yield* put(action(REFRESH_PENDING_END));
    return outcome;
  });

/**
 * Only dispatches the request and doesn't wait for the list, so code after a call still sees the
 * old groups. Without a profile it does nothing.
 */
export function* reloadMyGroups() {
  const profile = yield* select(profileOf);
  if (profile) yield* put(does.dispatchGetMyGroups(profile.id));
}

/**
 * Writes the default back when nothing is stored, so that later calls find a value.
 */
async function storedOrder() {
  const stored = await getMyGroupsSortType();
  if (stored) return stored;
  await setMyGroupsSortType(EMyGroupsSort.mostVisited);
  return EMyGroupsSort.mostVisited;
}

export const sortMyGroups = () =>
  oneAtATime(does.SORT_MY_GROUPS_REQUEST, function* ({ sortBy }) {
    // Stored before the list is sorted, so that a list read later comes in the same order. The
    // choice is kept even if no groups are loaded yet and there is nothing to sort.
    yield* call(setMyGroupsSortType, sortBy);
    const groups = yield* select(myGroupsOf);
    if (groups) yield* put(action(GET_PLAYER_GROUPS_SUCCESS, { groups: sortGroups(groups, sortBy) }));
  });

/**
 * Closes the editor also after a failure. The list shows at once which changes were saved, and is read again for those that
 * may be.
 */
export const updateGroupHidden = () =>
  oneAtATime(does.UPDATE_GROUP_HIDDEN_REQUEST, function* ({ groupData }) {
    // A failed save comes back as an outcome and isn't thrown, which is why the reload and the way
    // back run in either case.
    const outcome = yield* whilePending(savePriorities(groupData));
    yield* reloadMyGroups();
    yield* call(goBack);
    return outcome;
  });

function* savePriorities(groups: GroupInfo[]) {
  const profile = yield* select(profileOf);
  try {
    for (const { id, members } of groups) {
      // Only the first member of each group is looked at. A group without members, or whose first
      // member has no priority, is skipped and causes no request.
      const own = members?.[0];
      if (!own?.priority) continue;
      try {
        yield* call(savePriority, profile?.id ?? 0, id, own.id, own.priority);
        // Shown after each single save, not once at the end. If the second of three saves fails
        // for a reason other than a lost group, the first change is already on screen and the
        // third is never sent.
        yield* showPriority(id, own.priority);
      } catch (error) {
        // A group that the user is no longer in leaves the list, and must not keep the other changes from being saved.
        if (!(yield* noticeLostGroup(error, id))) throw error;
      }
    }
    yield* put(action(does.UPDATE_GROUP_HIDDEN_SUCCESS));
    return DONE;
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(does.UPDATE_GROUP_HIDDEN_FAILURE));
    yield* call(handleAlert, 'Error in updating hidden groups. Please try again later.');
    return TOLD;
  }
}

function* showPriority(groupId: number, priority: EGroupPriority) {
  // The list is sorted anew with the stored order after the change, so a group may move as soon as
  // its priority is saved.
  const sort = yield* call(storedOrder);
  const groups = yield* select(myGroupsOf);
  const changed = groups?.map((group) => (group.id === groupId ? withPriority(group, priority) : group));
  if (changed) yield* put(action(GET_PLAYER_GROUPS_SUCCESS, { groups: sortGroups(changed, sort) }));
}

const savePriority = (userId: number, groupId: number, memberId: number, priority: EGroupPriority) =>
  doOnce({
    send: () => GroupService.changeGroupPriority(groupId, memberId, priority),
    isDone: async () => {
      // Groups that come without members add nothing to the flat list.
      const members = (await GroupService.getMyGroups(userId)).flatMap((group) => group.members ?? []);
      return members.some((own) => own.groupId === groupId && own.priority === priority);
    },
    whether: 'your list was changed',
    what: { memberId, groupId, priority },
  });
