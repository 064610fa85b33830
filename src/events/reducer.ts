import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_EVENT_STORE } from './actions';

export type EventState = Record<string, never>;

declare module '@/foundation/store/state' {
  interface RootState {
    event: EventState;
  }
}

const initial: EventState = {};

export const event = reducerOf(initial, (on) => on(DEHYDRATE_EVENT_STORE, () => initial));
