/*
 * Holds four lists and, for all but the events, the phase of the last request. A request or a
 * failure changes only the phase and leaves the loaded list in place; a success replaces the whole
 * list and sets the phase to `ready`. Readers therefore need both: items can be present while the
 * phase is `loading` or `failed`.
 */
import { GET_USER_BOARD_FAILURE, GET_USER_BOARD_REQUEST, GET_USER_BOARD_SUCCESS } from '@/boards/actions';
import type { BoardInfo } from '@/boards/records';
import type { EventInfo, SportInfo } from '@/events/records';
import { reducerOf } from '@/foundation/store/reducer';
import type { ReadPhase } from '@/foundation/store/stored';
import * as does from './actions';
import type { TopicInfo } from './records';

/** The signed-in user's events, boards, topics and sports, as last loaded from the back end. */
export interface UserEntityState {
  fetchingEvents: boolean;
  events: EventInfo[];
  boards: BoardInfo[];
  topics: TopicInfo[];
  sports: SportInfo[];
  /** The state of each list's last request: an empty list means "none" only when it is ready. */
  boardsPhase: ReadPhase;
  topicsPhase: ReadPhase;
  sportsPhase: ReadPhase;
}

/**
 * Declaration merging adds `user` to the shared state type, so selectors elsewhere can read
 * `entities.user` with its types.
 */
declare module '@/foundation/store/state' {
  interface EntitiesState {
    user: UserEntityState;
  }
}

/**
 * The phases begin as `loading`, so the empty lists are not mistaken for "none" before the first
 * answer.
 */
const initial: UserEntityState = {
  fetchingEvents: false,
  events: [],
  boards: [],
  topics: [],
  sports: [],
  boardsPhase: 'loading',
  topicsPhase: 'loading',
  sportsPhase: 'loading',
};

export const user = reducerOf(initial, (on) => {
  on(does.GET_USER_EVENTS_SUCCESS, (state, { events }) => {
    state.events = events;
  });
  on(GET_USER_BOARD_REQUEST, { boardsPhase: 'loading' });
  on(GET_USER_BOARD_FAILURE, { boardsPhase: 'failed' });
  on(GET_USER_BOARD_SUCCESS, (state, { board }) => {
    state.boards = board;
    state.boardsPhase = 'ready';
  });
  on(does.GET_USER_TOPICS_REQUEST, { topicsPhase: 'loading' });
  on(does.GET_USER_TOPICS_FAILURE, { topicsPhase: 'failed' });
  on(does.GET_USER_TOPICS_SUCCESS, (state, { topics }) => {
    state.topics = topics;
    state.topicsPhase = 'ready';
  });
  on(does.GET_USER_SPORTS_REQUEST, { sportsPhase: 'loading' });
  on(does.GET_USER_SPORTS_FAILURE, { sportsPhase: 'failed' });
  on(does.GET_USER_SPORTS_SUCCESS, (state, { sports }) => {
    state.sports = sports;
    state.sportsPhase = 'ready';
  });
  // Drops lists and phases together; keeping a `ready` phase would make the emptied lists look
  // like real answers.
  on(does.DEHYDRATE_USER_ENTITY_STORE, () => initial);
});
