import { put } from 'typed-redux-saga';
import { GET_USER_BOARD_REQUEST } from '@/boards/actions';
import { GET_MY_EVENTS_REQUEST, GET_MY_RSVPS_REQUEST } from '@/events/actions';
import { UPDATE_USER_NOTIFICATION_REQUEST } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';

/** Requests the data that the tabs and their badges need. Runs after a launch and after a sign-in. */
export function* firstLoads() {
  yield* put(action(GET_MY_EVENTS_REQUEST));
  yield* put(action(GET_MY_RSVPS_REQUEST));
  yield* put(action(UPDATE_USER_NOTIFICATION_REQUEST));
  yield* put(action(GET_USER_BOARD_REQUEST));
}
