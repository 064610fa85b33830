import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_BOARD_STORE } from './actions';

export type BoardEntityState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface EntitiesState {
    board: BoardEntityState;
  }
}

const initial: BoardEntityState = {};

export const board = reducerOf(initial, (on) => on(DEHYDRATE_BOARD_STORE, () => initial));
