import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_BOARD_STORE } from './actions';

export type BoardUiState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface UiState {
    board: BoardUiState;
  }
}

const initial: BoardUiState = {};

export const board = reducerOf(initial, (on) => on(DEHYDRATE_BOARD_STORE, () => initial));
