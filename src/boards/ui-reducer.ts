import { reducerOf } from '@/foundation/store/reducer';
import * as does from './actions';
import type { BoardInfo, BoardPostInfo, SentPostComment, TypedComment } from './records';

export interface BoardUiState {
  /** Null while the user's own feed is shown. */
  currentBoard: BoardInfo | null;
  showCreatePost: boolean;
  creatingPost: boolean;
  showJoinBoardTerms: boolean;
  joiningBoard: boolean;
  postingComment: boolean;
  /** Comments on their way, and those that could not be read since, oldest first. */
  sentComments: SentPostComment[];
  /**
   * By comment field, also of discussions and events: the first is the text in the field. The others wait: they could not be sent,
   * or answer somebody else.
   */
  unsentComments: Record<string, TypedComment[]>;
  showRequestCityModal: boolean;
  showRequestCitySuccessModal: boolean;
  requestingCity: boolean;
  showBoardsModal: boolean;
  explorePosts: BoardPostInfo[];
  /** Whether the last read of the user's boards has failed. */
  boardsFailed: boolean;
  /** For each list, which page failed to load, or that the whole board is gone. Cleared by the next request. */
  failedPages: Record<does.BoardKey, 'first' | 'next' | 'gone'>;
  /** By post: whether the last read of its comments has failed. */
  failedComments: Record<number, boolean>;
}

declare module '@/foundation/store/state' {
  interface UiState {
    board: BoardUiState;
  }
}

const initial: BoardUiState = {
  currentBoard: null,
  showCreatePost: false,
  creatingPost: false,
  showJoinBoardTerms: false,
  joiningBoard: false,
  postingComment: false,
  sentComments: [],
  unsentComments: {},
  showRequestCityModal: false,
  showRequestCitySuccessModal: false,
  requestingCity: false,
  showBoardsModal: false,
  explorePosts: [],
  boardsFailed: false,
  failedPages: {},
  failedComments: {},
};

/** Comments are sent one after the other, so the first of these is the one that has arrived or failed. */
const isOnItsWay = ({ isStored }: SentPostComment) => !isStored;

export const board = reducerOf(initial, (on) => {
  on(does.GET_CURRENT_BOARD_SUCCESS, (state, { board }) => {
    state.currentBoard = board;
  });
  on(does.GET_EXPLORE_POSTS_SUCCESS, (state, { posts }) => {
    state.explorePosts = posts;
  });

  on(does.GET_BOARDS_REQUEST, { boardsFailed: false });
  on(does.GET_BOARDS_FAILURE, { boardsFailed: true });
  on([does.GET_BOARD_POSTS_REQUEST, does.GET_MORE_BOARD_POSTS_REQUEST], ({ failedPages }, request) => {
    delete failedPages[does.listKeyOf(request)];
  });
  on(does.GET_BOARD_POSTS_SUCCESS, ({ failedPages }, { boardId }) => {
    delete failedPages[boardId];
  });
  on(does.GET_BOARD_POSTS_FAILURE, ({ failedPages }, { boardId, isGone }) => {
    failedPages[boardId] = isGone ? 'gone' : 'first';
  });
  on(does.GET_MORE_BOARD_POSTS_FAILURE, ({ failedPages }, { boardId }) => {
    failedPages[boardId] = 'next';
  });
  on(does.GET_POST_COMMENTS_REQUEST, ({ failedComments }, { postId }) => {
    delete failedComments[postId];
  });
  on(does.GET_POST_COMMENTS_FAILURE, ({ failedComments }, { postId }) => {
    failedComments[postId] = true;
  });

  on(does.SET_SHOW_CREATE_POST, (state, { show }) => {
    state.showCreatePost = show;
  });
  on(does.CREATE_POST_REQUEST, { creatingPost: true });
  on(does.CREATE_POST_SUCCESS, { creatingPost: false, showCreatePost: false });
  on(does.CREATE_POST_FAILURE, { creatingPost: false });

  on(does.SET_SHOW_JOIN_BOARD, (state, { show }) => {
    state.showJoinBoardTerms = show;
  });
  on(does.JOIN_BOARD_REQUEST, { joiningBoard: true });
  on(does.JOIN_BOARD_SUCCESS, { joiningBoard: false, showJoinBoardTerms: false });
  on(does.JOIN_BOARD_FAILURE, { joiningBoard: false });

  on(does.CREATE_POST_COMMENT_REQUEST, (state, { postId, payload: { message: text, threadId } }) => {
    state.postingComment = true;
    const id = (state.sentComments.at(-1)?.id ?? 0) + 1;
    state.sentComments.push({ id, postId, threadId, text, isStored: false });
  });
  on(does.CREATE_POST_COMMENT_SUCCESS, (state) => {
    state.postingComment = false;
    const sent = state.sentComments.find(isOnItsWay);
    if (sent) sent.isStored = true;
  });
  on(does.CREATE_POST_COMMENT_FAILURE, (state) => {
    state.postingComment = false;
    const failed = state.sentComments.find(isOnItsWay);
    state.sentComments = state.sentComments.filter((sent) => sent !== failed);
  });
  on(does.GET_POST_COMMENTS_SUCCESS, (state, { postId }) => {
    state.sentComments = state.sentComments.filter((sent) => !sent.isStored || sent.postId !== postId);
  });
  on(does.CHANGE_UNSENT_COMMENTS, ({ unsentComments }, { byPlace }) => {
    Object.assign(unsentComments, byPlace);
    for (const place in byPlace) if (!byPlace[place]?.length) delete unsentComments[place];
  });

  on(does.SET_SHOW_REQUEST_BOARD, (state, { show }) => {
    state.showRequestCityModal = show;
  });
  on(does.REQUEST_BOARD_REQUEST, { requestingCity: true });
  on(does.REQUEST_BOARD_SUCCESS, { showRequestCityModal: false, showRequestCitySuccessModal: true });
  on(does.REQUEST_BOARD_FAILURE, { requestingCity: false });

  on(does.SET_SHOW_BOARDS_MODAL, (state, { show }) => {
    state.showBoardsModal = show;
  });
  on(does.DEHYDRATE_BOARD_STORE, () => initial);
});
