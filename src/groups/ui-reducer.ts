import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from './actions';

export type GroupUiState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface UiState {
    group: GroupUiState;
  }
}

const initial: GroupUiState = {};

export const group = reducerOf(initial, (on) => on(DEHYDRATE_GROUP_STORE, () => initial));
