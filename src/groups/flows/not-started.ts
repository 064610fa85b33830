import { call, put, select } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { GET_PLAYER_GROUPS_SUCCESS } from '@/user/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { GroupService } from '../service';
import { reloadMyGroups } from './my-groups';

// No flow root starts these two, and no screen sends their actions.

/** @unused Stores the first page of an unfiltered search in place of the user's groups. */
export const getGroups = () =>
  oneAtATime(does.GET_GROUPS_REQUEST, function* () {
    try {
      const { items } = yield* call(GroupService.getGroups, {});
      yield* put(action(GET_PLAYER_GROUPS_SUCCESS, { groups: items }));
    } catch (error) {
      yield* checkTimeout(error);
      yield* put(action(does.GET_GROUPS_REQUEST_FAILURE));
    }
  });

/** @unused */
export const joinGroup = () => oneAtATime(does.JOIN_GROUP_REQUEST, ({ groupId }) => whilePending(join(groupId)));

function* join(groupId: number) {
  try {
    const profile = yield* select(profileOf);
    if (!profile) throw new Error('Nobody is signed in.');
    if (yield* call(GroupService.joinGroup, profile.id, groupId)) yield* reloadMyGroups();
  } catch (error) {
    yield* checkTimeout(error);
    yield* put(action(does.JOIN_GROUP_FAILURE));
  }
}
