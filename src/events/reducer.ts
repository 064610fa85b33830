import { reducerOf } from '@/foundation/store/reducer';
import * as does from './actions';
import type { EventInfo, RsvpInfo } from './records';

export interface EventState {
  /** The recommended events near the user's home. */
  items: EventInfo[];
  loadingEvents: boolean;
  /** The last request for `items` failed, so an empty list does not mean that there are no events. */
  eventsFailed: boolean;
  /** The event that was edited last. */
  current: EventInfo | null;
  /** The user's answers to the events from this month on. */
  myRsvps: RsvpInfo[];
}

declare module '@/foundation/store/state' {
  interface RootState {
    event: EventState;
  }
}

const initial: EventState = {
  items: [],
  loadingEvents: false,
  eventsFailed: false,
  current: null,
  myRsvps: [],
};

export const event = reducerOf(initial, (on) => {
  on(does.GET_EVENTS_REQUEST, { loadingEvents: true, eventsFailed: false });
  on(does.GET_EVENTS_SUCCESS, (state, { events }) => {
    state.items = events;
    state.loadingEvents = false;
  });
  on(does.GET_EVENTS_FAILURE, { loadingEvents: false, eventsFailed: true });
  on(does.UPDATE_EVENT_SUCCESS, (state, action) => {
    state.current = action.event ?? null;
  });
  on(does.GET_MY_RSVPS_SUCCESS, (state, { rsvps }) => {
    state.myRsvps = rsvps;
  });
  on(does.DEHYDRATE_EVENT_STORE, () => initial);
});
