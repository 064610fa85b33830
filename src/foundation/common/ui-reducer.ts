import { reducerOf } from '@/foundation/store/reducer';
import * as actions from './app-state-actions';

export interface CommonUiState {
  fetchingUser: boolean;
  fetchingSports: boolean;
  userReady: boolean;
  appReady: boolean;
}

declare module '@/foundation/store/state' {
  interface UiState {
    common: CommonUiState;
  }
}

const initial: CommonUiState = { fetchingUser: false, fetchingSports: false, userReady: true, appReady: false };

export const common = reducerOf(initial, (on) => {
  on(actions.SET_FETCHING_USER, (state, { fetching }) => {
    state.fetchingUser = fetching;
  });
  on(actions.GET_SPORTS_REQUEST, { fetchingSports: true });
  on([actions.GET_SPORTS_SUCCESS, actions.GET_SPORTS_FAILURE], { fetchingSports: false });
  on(actions.SET_USER_READY, (state, { ready }) => {
    state.userReady = ready;
  });
  on(actions.SET_APP_READY, (state, { ready }) => {
    state.appReady = ready;
  });
});
