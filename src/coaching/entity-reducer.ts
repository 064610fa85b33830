import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from '@/groups/actions';
import { GET_CURRENT_COACH_SUCCESS, GET_GROUP_COACHES_SUCCESS, REMOVE_COACH_SUCCESS } from './actions';
import type { CoachInfo } from './records';

export interface CoachingEntityState {
  /** All listings, including inactive ones, of the group for which they were last loaded. */
  coaches: CoachInfo[];
}

declare module '@/foundation/store/state' {
  interface EntitiesState {
    coaching: CoachingEntityState;
  }
}

const initial: CoachingEntityState = { coaches: [] };

export const coaching = reducerOf(initial, (on) => {
  on(GET_GROUP_COACHES_SUCCESS, (state, { coaches }) => {
    state.coaches = coaches;
  });
  // Also what was just saved of a listing comes this way.
  on(GET_CURRENT_COACH_SUCCESS, (state, { coach }) => {
    state.coaches = state.coaches.map((known) => (known.id === coach?.id ? coach : known));
  });
  on(REMOVE_COACH_SUCCESS, (state, { coachId }) => {
    state.coaches = state.coaches.filter(({ id }) => id !== coachId);
  });
  on(DEHYDRATE_GROUP_STORE, () => initial);
});
