import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from '@/groups/actions';

export type CoachingEntityState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface EntitiesState {
    coaching: CoachingEntityState;
  }
}

const initial: CoachingEntityState = {};

export const coaching = reducerOf(initial, (on) => on(DEHYDRATE_GROUP_STORE, () => initial));
