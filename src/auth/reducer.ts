import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_AUTH_STORE, TOKEN_FOUND_SUCCESS } from './actions';

export interface AuthState {
  /** The app holds the tokens of a signed-in user. */
  isAuthenticated: boolean;
}

declare module '@/foundation/store/state' {
  interface RootState {
    auth: AuthState;
  }
}

const initial: AuthState = { isAuthenticated: false };

export const auth = reducerOf(initial, (on) => {
  on(TOKEN_FOUND_SUCCESS, { isAuthenticated: true });
  on(DEHYDRATE_AUTH_STORE, () => initial);
});
