import { call, put, select, take } from 'typed-redux-saga';
import { inOrder, newestWins, oneAtATime } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import { type Action, action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import type { BoardInfo } from '../records';
import { boardsOf } from '../selectors';
import { BoardService } from '../service';

/**
 * The user's feed is loaded in three steps: the boards to which the user may post, then all boards that the user sees, then
 * the posts. Each flow here starts the next one.
 */

/** Usually requested after a join, which a request already in flight may have missed. So the newest request wins. */
export const getBoards = () =>
  newestWins(does.GET_BOARDS_REQUEST, function* ({ boardId, setCurrent = true }) {
    yield* put(action(does.SET_FETCHING_BOARDS, { fetching: true }));
    try {
      const profile = yield* select(profileOf);
      if (!profile) throw new Error('Nobody is signed in.');
      const boards = yield* call(BoardService.getBoardsByUserId, profile.id);
      yield* put(action(does.GET_BOARDS_SUCCESS, { boards }));
      if (boardId) yield* put(action(does.GET_CURRENT_BOARD_REQUEST, { boardId }));
      else yield* put(action(does.GET_USER_BOARD_REQUEST, { setCurrent }));
    } catch (error) {
      noteFailure(error);
      yield* put(action(does.GET_BOARDS_FAILURE));
    } finally {
      yield* put(action(does.SET_FETCHING_BOARDS, { fetching: false }));
    }
  });

/** Requests are queued, not dropped: the dropped one might be the one that goes on to load the feed. */
export const getUserBoard = () =>
  inOrder(
    [does.GET_USER_BOARD_REQUEST, does.JOIN_BOARD_SUCCESS],
    function* ({ setCurrent }: Action<{ setCurrent?: boolean }>) {
      const profile = yield* select(profileOf);
      if (!profile) return;
      try {
        const board = yield* call(BoardService.getUserBoard, profile.id);
        yield* put(action(does.GET_USER_BOARD_SUCCESS, { board }));
        if (setCurrent) yield* put(action(does.GET_CURRENT_BOARD_REQUEST));
      } catch (error) {
        noteFailure(error);
        yield* put(action(does.GET_USER_BOARD_FAILURE));
        yield* put(action(does.GET_CURRENT_BOARD_REQUEST));
      }
    },
  );

/** Loads the posts of one of the user's boards or, without an id, the feed. */
export const getCurrentBoard = () =>
  oneAtATime(does.GET_CURRENT_BOARD_REQUEST, function* ({ boardId }) {
    if (!boardId) {
      yield* put(action(does.GET_CURRENT_BOARD_SUCCESS, { board: null }));
      yield* put(action(does.GET_BOARD_POSTS_REQUEST));
      return;
    }
    const withId = ({ id }: BoardInfo) => id === boardId;
    const known = yield* select(boardsOf);
    let board = known.find(withId);
    if (!board) yield* put(action(does.GET_BOARD_POSTS_REQUEST));
    if (!known.length) {
      yield* take(does.GET_BOARDS_SUCCESS);
      board = (yield* select(boardsOf)).find(withId);
    }
    if (!board) {
      yield* put(action(does.GET_CURRENT_BOARD_FAILURE));
      return;
    }
    yield* put(action(does.GET_CURRENT_BOARD_SUCCESS, { board }));
    yield* put(action(does.GET_BOARD_POSTS_REQUEST, { slug: board.slug }));
  });
