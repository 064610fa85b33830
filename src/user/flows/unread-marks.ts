import { call, put } from 'typed-redux-saga';
import { onlyTheFirst } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import {
  getUserEventsTime,
  getUserPostsTime,
  getUserTrainingTime,
  setUserEventsTime,
} from '@/foundation/storage/last-checks';
import { type ActionType, action } from '@/foundation/store/actions';
import * as does from '../actions';
import { UserService } from '../service';

const DAY_MS = 24 * 60 * 60 * 1000;

/** Checks once per app launch what is new since the user last looked. */
export const checkUserUnread = () =>
  onlyTheFirst(does.GET_USER_UNREAD_MARK, function* ({ userId }) {
    yield* put(action(does.GET_USER_UNREAD_EVENTS_REQUEST, { userId }));
    yield* put(action(does.GET_USER_UNREAD_POSTS_REQUEST, { userId }));
    yield* put(action(does.GET_USER_UNREAD_TRAINING_REQUEST, { userId }));
  });

interface UnreadCheck {
  request: ActionType<{ userId: number }>;
  success: ActionType<{ exists: boolean }>;
  ask: (userId: number, since: string) => Promise<boolean>;
  getLastSeen: () => Promise<string | null>;
  setLastSeen?: (time: string) => Promise<void>;
}

const check = ({ request, success, ask, getLastSeen, setLastSeen }: UnreadCheck) =>
  onlyTheFirst(request, function* ({ userId }) {
    if (!userId) return;
    try {
      const since = (yield* call(getLastSeen)) ?? new Date(Date.now() - DAY_MS).toISOString();
      const exists = yield* call(ask, userId, since);
      yield* put(action(success, { exists }));
      if (setLastSeen) yield* call(setLastSeen, new Date().toISOString());
    } catch (error) {
      noteFailure(error);
    }
  });

export const checkEventsUnread = () =>
  check({
    request: does.GET_USER_UNREAD_EVENTS_REQUEST,
    success: does.GET_USER_UNREAD_EVENTS_SUCCESS,
    ask: UserService.getUserEventsExists,
    getLastSeen: getUserEventsTime,
    // No screen marks the events as seen, so the check itself updates the time.
    setLastSeen: setUserEventsTime,
  });

export const checkPostsUnread = () =>
  check({
    request: does.GET_USER_UNREAD_POSTS_REQUEST,
    success: does.GET_USER_UNREAD_POSTS_SUCCESS,
    ask: UserService.getUserPostsExists,
    getLastSeen: getUserPostsTime,
  });

export const checkTrainingUnread = () =>
  check({
    request: does.GET_USER_UNREAD_TRAINING_REQUEST,
    success: does.GET_USER_UNREAD_TRAINING_SUCCESS,
    ask: UserService.getUserTrainingExists,
    getLastSeen: getUserTrainingTime,
  });
