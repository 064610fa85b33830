import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from './actions';

export type GroupEntityState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface EntitiesState {
    group: GroupEntityState;
  }
}

const initial: GroupEntityState = {};

export const group = reducerOf(initial, (on) => on(DEHYDRATE_GROUP_STORE, () => initial));
