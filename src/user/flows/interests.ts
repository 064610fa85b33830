import { call, put, select } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { inOrder, newestWins } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import { type Action, type ActionType, action } from '@/foundation/store/actions';
import * as does from '../actions';
import { profileOf } from '../selectors';
import { UserService } from '../service';

interface Read<Item> {
  request: ActionType;
  ask: (userId: number) => Promise<Item[]>;
  success: (items: Item[]) => Action;
  failure: ActionType;
}

/** A new request usually follows a save, so it cancels a running one, whose response would be stale. */
const read = <Item>({ request, ask, success, failure }: Read<Item>) =>
  newestWins(request, function* () {
    const profile = yield* select(profileOf);
    if (!profile) return;
    try {
      yield* put(success(yield* call(ask, profile.id)));
    } catch (error) {
      noteFailure(error);
      yield* put(action(failure));
    }
  });

interface Save<Fields extends object> {
  request: ActionType<Fields>;
  idsOf: (given: Fields) => number[];
  send: (userId: number, ids: number[]) => Promise<void>;
  success: ActionType;
  reread: ActionType;
  /** Dispatched when the save fails, for saves that no screen waits for. */
  failureAction?: Action;
}

/** Saves are queued, so that a choice made while another is being saved is not lost. */
const save = <Fields extends object>({ request, idsOf, send, success, reread, failureAction }: Save<Fields>) =>
  inOrder(request, function* (given) {
    const profile = yield* select(profileOf);
    if (!profile) return;
    try {
      yield* call(send, profile.id, idsOf(given));
      yield* put(action(success));
      yield* put(action(reread));
    } catch (error) {
      noteFailure(error);
      if (failureAction) yield* put(failureAction);
      // The store may show the choice already.
      yield* put(action(reread));
    }
  });

export const getUserTopics = () =>
  read({
    request: does.GET_USER_TOPICS_REQUEST,
    ask: UserService.getUserTopics,
    success: (topics) => action(does.GET_USER_TOPICS_SUCCESS, { topics }),
    failure: does.GET_USER_TOPICS_FAILURE,
  });

export const getUserSports = () =>
  read({
    request: does.GET_USER_SPORTS_REQUEST,
    ask: UserService.getUserSports,
    success: (sports) => action(does.GET_USER_SPORTS_SUCCESS, { sports }),
    failure: does.GET_USER_SPORTS_FAILURE,
  });

export const updateUserTopics = () =>
  save({
    request: does.PUT_USER_TOPICS_REQUEST,
    idsOf: ({ topics }) => topics,
    send: UserService.updateUserTopics,
    success: does.PUT_USER_TOPICS_SUCCESS,
    reread: does.GET_USER_TOPICS_REQUEST,
  });

export const updateUserSports = () =>
  save({
    request: does.PUT_USER_SPORTS_REQUEST,
    idsOf: ({ sports }) => sports,
    send: UserService.updateUserSports,
    success: does.PUT_USER_SPORTS_SUCCESS,
    reread: does.GET_USER_SPORTS_REQUEST,
    // The user is on the next page by then, so the text says what it is about.
    failureAction: openGlobalConfirmModal({
      text: 'Your sports and activities could not be saved. You can choose them again under Interests in the settings.',
      buttonText: 'Ok',
    }),
  });
