import { reducerOf } from '@/foundation/store/reducer';
import * as does from './actions';

/** What has appeared since the user last looked. */
export interface UserUiState {
  newEvents: boolean;
  newPosts: boolean;
  newTrainings: boolean;
}

declare module '@/foundation/store/state' {
  interface UiState {
    user: UserUiState;
  }
}

const initial: UserUiState = { newEvents: false, newPosts: false, newTrainings: false };

export const user = reducerOf(initial, (on) => {
  on(does.GET_USER_UNREAD_EVENTS_SUCCESS, (state, { exists }) => {
    state.newEvents = exists;
  });
  on(does.GET_USER_UNREAD_POSTS_SUCCESS, (state, { exists }) => {
    state.newPosts = exists;
  });
  on(does.GET_USER_UNREAD_TRAINING_SUCCESS, (state, { exists }) => {
    state.newTrainings = exists;
  });
  // The next user must not see the previous user's unread marks.
  on(does.DEHYDRATE_USER_STORE, () => initial);
});
