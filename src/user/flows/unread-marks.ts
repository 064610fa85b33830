import { call, put } from 'typed-redux-saga';
import { untilSignOut } from '@/foundation/flows/until';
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

/** Asks once in a run of the app what is new since the user last looked. */
export const checkUserUnread = () =>
  onlyTheFirst(does.GET_USER_UNREAD_MARK, function* ({ userId }) {
    yield* put(action(does.GET_USER_UNREAD_EVENTS_REQUEST, { userId }));
    yield* put(action(does.GET_USER_UNREAD_POSTS_REQUEST, { userId }));
    yield* put(action(does.GET_USER_UNREAD_TRAINING_REQUEST, { userId }));
  });

interface News {
  request: ActionType<{ userId: number }>;
  success: ActionType<{ exists: boolean }>;
  ask: (userId: number, since: string) => Promise<boolean>;
  lastLook: () => Promise<string | null>;
  noteLook?: (time: string) => Promise<void>;
}

const check = ({ request, success, ask, lastLook, noteLook }: News) =>
  onlyTheFirst(
    request,
    untilSignOut(function* ({ userId }: { type: string; userId: number }) {
      if (!userId) return;
      try {
        const since = (yield* call(lastLook)) ?? new Date(Date.now() - DAY_MS).toISOString();
        const exists = yield* call(ask, userId, since);
        yield* put(action(success, { exists }));
        if (noteLook) yield* call(noteLook, new Date().toISOString());
      } catch (error) {
        noteFailure(error);
      }
    }),
  );

export const checkEventsUnread = () =>
  check({
    request: does.GET_USER_UNREAD_EVENTS_REQUEST,
    success: does.GET_USER_UNREAD_EVENTS_SUCCESS,
    ask: UserService.getUserEventsExists,
    lastLook: getUserEventsTime,
    // No page shows the news among the events, so the check itself counts as a look.
    noteLook: setUserEventsTime,
  });

export const checkPostsUnread = () =>
  check({
    request: does.GET_USER_UNREAD_POSTS_REQUEST,
    success: does.GET_USER_UNREAD_POSTS_SUCCESS,
    ask: UserService.getUserPostsExists,
    lastLook: getUserPostsTime,
  });

export const checkTrainingUnread = () =>
  check({
    request: does.GET_USER_UNREAD_TRAINING_REQUEST,
    success: does.GET_USER_UNREAD_TRAINING_SUCCESS,
    ask: UserService.getUserTrainingExists,
    lastLook: getUserTrainingTime,
  });
