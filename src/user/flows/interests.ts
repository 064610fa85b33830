import { call, put, select } from 'typed-redux-saga';
import { untilSignOut } from '@/foundation/flows/until';
import { inOrder, newestWins } from '@/foundation/flows/waiting';
import { logger } from '@/foundation/reporting/logger';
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

/** A request mostly follows a change, so a running read starts anew. */
const read = <Item>({ request, ask, success, failure }: Read<Item>) =>
  newestWins(
    request,
    untilSignOut(function* () {
      const profile = yield* select(profileOf);
      if (!profile) return;
      try {
        const items = yield* call(ask, profile.id);
        if (items) yield* put(success(items));
      } catch {
        yield* put(action(failure));
      }
    }),
  );

interface Save<Fields extends object> {
  request: ActionType<Fields>;
  idsOf: (given: Fields) => number[];
  send: (userId: number, ids: number[]) => Promise<void>;
  success: ActionType;
  reread: ActionType;
}

/** The user may choose anew while a choice is still on its way: none may get lost. */
const save = <Fields extends object>({ request, idsOf, send, success, reread }: Save<Fields>) =>
  inOrder(
    request,
    untilSignOut(function* (given: Action<Fields>) {
      const profile = yield* select(profileOf);
      if (!profile) return;
      try {
        yield* call(send, profile.id, idsOf(given));
        yield* put(action(success));
        yield* put(action(reread));
      } catch (error) {
        logger(error);
      }
    }),
  );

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
  });
