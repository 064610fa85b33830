import { call, fork, put, select } from 'typed-redux-saga';
import { untilSignOut } from '@/foundation/flows/until';
import { everyOne, newestWinsPer, oneAtATime, oneAtATimePer } from '@/foundation/flows/waiting';
import type { PagedList } from '@/foundation/http/paged-list';
import { noteFailure } from '@/foundation/reporting/faults';
import { type Action, action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import type { BoardPostInfo } from '../records';
import { postListOf } from '../selectors';
import { BoardService } from '../service';

type Request = Action<{ slug?: does.BoardKey }>;

/**
 * Loads the first page of a list. A request often follows a new post, which an answer under way would lack, so the newest
 * wins. All lists share one loading flag, which is cleared when the last request ends.
 */
export function* getPosts() {
  let running = 0;
  const clearFlagWhenIdle = function* () {
    if (!running) yield* put(action(does.SET_FETCHING_POSTS, { fetching: false }));
  };
  // The flag starts as true. If the boards fail to load, the feed is never requested, so it must be cleared here.
  yield* fork(everyOne<object>, does.GET_BOARDS_FAILURE, clearFlagWhenIdle);
  yield* newestWinsPer(
    does.GET_BOARD_POSTS_REQUEST,
    does.listKeyOf,
    untilSignOut(function* (request: Request) {
      running++;
      yield* put(action(does.SET_FETCHING_POSTS, { fetching: true }));
      try {
        yield* readFirstPage(does.listKeyOf(request));
      } finally {
        running--;
        yield* clearFlagWhenIdle();
      }
    }),
  );
}

function* readFirstPage(key: does.BoardKey) {
  try {
    const { items, metaData } = yield* call(askFirstPage, key, (yield* select(profileOf))?.id);
    yield* put(action(does.GET_BOARD_POSTS_SUCCESS, { boardId: key, posts: items, metaData }));
  } catch (error) {
    noteFailure(error);
    yield* put(action(does.GET_BOARD_POSTS_FAILURE, { boardId: key }));
  }
}

async function askFirstPage(key: does.BoardKey, userId?: number): Promise<PagedList<BoardPostInfo>> {
  if (key !== does.FEED) return checkedPage(await BoardService.getBoardPosts(key));
  if (!userId) throw new Error('Nobody is signed in.');
  return checkedPage(await BoardService.getPostsByUserId(userId));
}

function checkedPage(page: PagedList<BoardPostInfo>) {
  if (!page.items) throw new Error('The page holds no list.');
  return page;
}

/** Loads the next page of a list. The screens request it only while a next page exists. */
export const getMorePosts = () =>
  oneAtATimePer(
    does.GET_MORE_BOARD_POSTS_REQUEST,
    does.listKeyOf,
    untilSignOut(function* (request: Request) {
      const key = does.listKeyOf(request);
      const profile = yield* select(profileOf);
      const list = yield* select(postListOf(key));
      if (!list) {
        yield* put(action(does.GET_MORE_BOARD_POSTS_FAILURE, { boardId: key }));
        return;
      }
      const last = list.metaData;
      if (!last || !profile) return;
      try {
        const where = [profile.id, last.pageNumber + 1, last.totalItemCount] as const;
        const ask = () =>
          key === does.FEED ? BoardService.getPostsByUserId(...where) : BoardService.getBoardPosts(key, ...where);
        const { items, metaData } = checkedPage(yield* call(ask));
        // The list may have been refreshed meanwhile.
        if ((yield* select(postListOf(key)))?.metaData !== last) return;
        yield* put(action(does.GET_MORE_BOARD_POSTS_SUCCESS, { boardId: key, posts: items, metaData }));
      } catch (error) {
        noteFailure(error);
        yield* put(action(does.GET_MORE_BOARD_POSTS_FAILURE, { boardId: key }));
      }
    }),
  );

/** @unused Nothing sends its request. */
export const getExplorePosts = () =>
  oneAtATime(
    does.GET_EXPLORE_POSTS_REQUEST,
    untilSignOut(function* () {
      try {
        const { items } = checkedPage(yield* call(BoardService.getExplorePosts));
        yield* put(action(does.GET_EXPLORE_POSTS_SUCCESS, { posts: items }));
      } catch (error) {
        noteFailure(error);
      }
    }),
  );
