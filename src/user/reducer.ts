import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_USER_STORE, GET_PROFILE_SUCCESS } from './actions';
import type { ProfileInfo } from './records';

export interface UserState {
  /** Null while nobody is signed in, and until the profile has been read. */
  profile: ProfileInfo | null;
}

declare module '@/foundation/store/state' {
  interface RootState {
    user: UserState;
  }
}

const initial: UserState = { profile: null };

export const user = reducerOf(initial, (on) => {
  on(GET_PROFILE_SUCCESS, (state, { payload }) => {
    state.profile = payload.profile;
  });
  on(DEHYDRATE_USER_STORE, () => initial);
});
