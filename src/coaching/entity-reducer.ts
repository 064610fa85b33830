import { reducerOf } from '@/foundation/store/reducer';
import { DEHYDRATE_GROUP_STORE } from '@/groups/actions';
import { GET_GROUP_COACHES_SUCCESS, REMOVE_COACH_SUCCESS } from './actions';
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
  on(REMOVE_COACH_SUCCESS, (state, { coachId }) => {
    state.coaches = state.coaches.filter(({ id }) => id !== coachId);
  });
  on(DEHYDRATE_GROUP_STORE, () => initial);
});
