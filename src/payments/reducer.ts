import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_STRIPE_STORE } from './actions';

export type StripeState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface RootState {
    stripe: StripeState;
  }
}

const initial: StripeState = {};

export const stripe = reducerOf(initial, (on) => on(DEHYDRATE_STRIPE_STORE, () => initial));
