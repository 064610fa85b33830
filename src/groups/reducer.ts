import { reducerOf } from '@/foundation/store/reducer';
import { GET_PLAYER_GROUPS_SUCCESS } from '@/user/actions';
import { DEHYDRATE_GROUP_STORE } from './actions';
import type { GroupInfo } from './records';

export interface GroupState {
  /** The signed-in user's groups; null until they have been read. */
  myGroups: GroupInfo[] | null;
}

declare module '@/foundation/store/state' {
  interface RootState {
    group: GroupState;
  }
}

const initial: GroupState = { myGroups: null };

export const group = reducerOf(initial, (on) => {
  on(GET_PLAYER_GROUPS_SUCCESS, (state, { groups }) => {
    state.myGroups = groups;
  });
  on(DEHYDRATE_GROUP_STORE, () => initial);
});
