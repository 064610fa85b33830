import { call, fork, put, select } from 'typed-redux-saga';
import { untilSignOut } from '@/foundation/flows/until';
import { everyOne, newestWinsPer, oneAtATime, oneAtATimePer } from '@/foundation/flows/waiting';
import type { PagedList, PageInfo } from '@/foundation/http/paged-list';
import { noteFailure } from '@/foundation/reporting/faults';
import { type Action, action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import type { BoardPostInfo } from '../records';
import { postListOf } from '../selectors';
import { BoardService } from '../service';

type Request = Action<{ slug?: does.BoardKey }>;

/**
 * Loads a list anew. A request often follows a new post, which an answer under way would lack, so the newest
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
        yield* readShownPages(does.listKeyOf(request));
      } finally {
        running--;
        yield* clearFlagWhenIdle();
      }
    }),
  );
}

function* readShownPages(key: does.BoardKey) {
  try {
    const userId = (yield* select(profileOf))?.id;
    let { items, metaData } = yield* call(askPage, key, userId);
    // As many pages as the list shows, or its reader would lose their place.
    for (let page = 1; metaData.hasNextPage && page < (yield* select(pagesOnShow, key)); page++) {
      const next = yield* call(askPage, key, userId, metaData);
      items = [...items, ...next.items];
      metaData = next.metaData;
    }
    yield* put(action(does.GET_BOARD_POSTS_SUCCESS, { boardId: key, posts: items, metaData }));
  } catch (error) {
    noteFailure(error);
    yield* put(action(does.GET_BOARD_POSTS_FAILURE, { boardId: key }));
  }
}

const pagesOnShow = (state: RootState, key: does.BoardKey) => postListOf(key)(state)?.metaData?.pageNumber ?? 1;

/** The first page of a list or, with the data of the page before, a further one. */
async function askPage(key: does.BoardKey, userId?: number, before?: PageInfo): Promise<PagedList<BoardPostInfo>> {
  const where = before && ([userId, before.pageNumber + 1, before.totalItemCount] as const);
  if (key !== does.FEED) return checkedPage(await BoardService.getBoardPosts(key, ...(where ?? [])));
  if (!userId) throw new Error('Nobody is signed in.');
  return checkedPage(await BoardService.getPostsByUserId(userId, where?.[1], where?.[2]));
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
      let last = list.metaData;
      try {
        while (last && profile) {
          const { items, metaData } = yield* call(askPage, key, profile.id, last);
          const now = (yield* select(postListOf(key)))?.metaData;
          if (now === last) {
            yield* put(action(does.GET_MORE_BOARD_POSTS_SUCCESS, { boardId: key, posts: items, metaData }));
            return;
          }
          // The list was refreshed meanwhile. It won't ask again before its reader has scrolled away from the end.
          last = now?.hasNextPage ? now : undefined;
        }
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
