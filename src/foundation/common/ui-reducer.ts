import { reducerOf } from '@/foundation/store/reducer';
import * as does from './app-state-actions';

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
  on(does.SET_FETCHING_USER, (state, { fetching }) => {
    state.fetchingUser = fetching;
  });
  on(does.GET_SPORTS_REQUEST, { fetchingSports: true });
  on([does.GET_SPORTS_SUCCESS, does.GET_SPORTS_FAILURE], { fetchingSports: false });
  on(does.SET_USER_READY, (state, { ready }) => {
    state.userReady = ready;
  });
  on(does.SET_APP_READY, (state, { ready }) => {
    state.appReady = ready;
  });
});
