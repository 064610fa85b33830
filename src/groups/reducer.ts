import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from './actions';

export type GroupState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface RootState {
    group: GroupState;
  }
}

const initial: GroupState = {};

export const group = reducerOf(initial, (on) => on(DEHYDRATE_GROUP_STORE, () => initial));
