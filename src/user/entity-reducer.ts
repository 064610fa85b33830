import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_USER_ENTITY_STORE } from './actions';

export type UserEntityState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface EntitiesState {
    user: UserEntityState;
  }
}

const initial: UserEntityState = {};

export const user = reducerOf(initial, (on) => on(DEHYDRATE_USER_ENTITY_STORE, () => initial));
