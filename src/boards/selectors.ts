import type { RootState } from '@/foundation/store/state';
import type { StoredData } from '@/foundation/store/stored';
import { type BoardKey, getUserBoardAction } from './actions';
import type { BoardInfo } from './records';

/** The boards that the signed-in user belongs to. */
export const boardsOf = ({ entities }: RootState) => entities.board.boards;

/** The loading state of `boardsOf`. */
export function boardsPhaseOf({ entities, ui }: RootState) {
  if (entities.board.fetchingBoards) return 'loading';
  return ui.board.boardsFailed ? 'failed' : 'ready';
}

/** One list of posts with its paging data; undefined until it has been read. */
export const postListOf =
  (key: BoardKey) =>
  ({ entities }: RootState) =>
    entities.board.allPosts[key];

/** Whether the first page of any list of posts is loading. */
export const isFetchingPosts = ({ entities }: RootState) => entities.board.fetchingPosts;

/** Which page of a list of posts could not be read, if any. */
export const failedPageOf =
  (key: BoardKey) =>
  ({ ui }: RootState) =>
    ui.board.failedPages[key];

/** The boards that the user can see, joined or not. */
export const visibleBoards: StoredData<BoardInfo[]> = {
  valueOf: ({ entities: { user } }) =>
    user.boardsPhase === 'ready' || user.boards.length > 0 ? user.boards : undefined,
  phaseOf: ({ entities }) => entities.user.boardsPhase,
  requests: [getUserBoardAction()],
};

/** One of them. */
export const boardWithSlug =
  (slug: string) =>
  ({ entities }: RootState) =>
    entities.user.boards.find((board) => board.slug === slug);

/** The key of a list that holds the post. The list of the post's own board is preferred. */
export const listKeyOfPost =
  (boardId: number, postId: number) =>
  ({ entities: { board } }: RootState): BoardKey | undefined =>
    [boardId, ...Object.keys(board.allPosts)].find((key) => board.allPosts[key]?.items.some(({ id }) => id === postId));

export const isPostDeleted =
  (postId: number) =>
  ({ entities }: RootState) =>
    entities.board.deletedPosts.includes(postId);

/** The user's comments on all posts that the lists of comments do not hold yet, oldest first. */
export const sentCommentsOf = ({ ui }: RootState) => ui.board.sentComments;

/** The comments of a post with their paging data; undefined until they have been read. */
export const commentListOf =
  (postId: number) =>
  ({ entities }: RootState) =>
    entities.board.comments[postId];

/** The state of the last reading of a post's comments. */
export const commentsPhaseOf =
  (postId: number) =>
  ({ entities, ui }: RootState) => {
    if (entities.board.loadingComments[postId]) return 'loading';
    return ui.board.failedComments[postId] ? 'failed' : 'ready';
  };

/** The comments of a post that have been read, each with its replies. Older ones may be on further pages. */
export const commentsOf = (postId: number) => (state: RootState) => commentListOf(postId)(state)?.items;
