import { reducerOf } from '@/foundation/store/reducer';

export type UserUiState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface UiState {
    user: UserUiState;
  }
}

const initial: UserUiState = {};

export const user = reducerOf(initial, () => undefined);
