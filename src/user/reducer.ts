import { reducerOf } from '@/foundation/store/reducer';
import * as does from './actions';
import type { ProfileInfo } from './records';

export interface UserState {
  /** Null while nobody is signed in, and until the profile has been read. */
  profile: ProfileInfo | null;
  playerInformation: null;
}

declare module '@/foundation/store/state' {
  interface RootState {
    user: UserState;
  }
}

const initial: UserState = { profile: null, playerInformation: null };

export const user = reducerOf(initial, (on) => {
  on([does.GET_PROFILE_SUCCESS, does.PUT_PROFILE_SUCCESS], (state, { payload }) => {
    state.profile = payload.profile;
  });
  on(does.PUT_USERS_LOCATION_TO_STATE, (state, { payload }) => {
    state.profile = payload;
  });
  on(does.STORE_TEMPORARY_PROFILE, (state, { profile }) => {
    state.profile = profile;
  });
  on(does.DELETE_PROFILE, { profile: null });
  on(does.DELETE_PLAYER_INFORMATION, { playerInformation: null });
  on(does.DEHYDRATE_USER_STORE, () => initial);
});
