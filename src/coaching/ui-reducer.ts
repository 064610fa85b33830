import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from '@/groups/actions';

export type CoachingUiState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface UiState {
    coaching: CoachingUiState;
  }
}

const initial: CoachingUiState = {};

export const coaching = reducerOf(initial, (on) => on(DEHYDRATE_GROUP_STORE, () => initial));
