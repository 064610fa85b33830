import type { PageInfo } from '@/foundation/http/paged-list';
import { action, actionType, requestType } from '@/foundation/store/actions';
import type {
  BoardCommentDraft,
  BoardCommentInfo,
  BoardInfo,
  BoardPostDraft,
  BoardPostInfo,
  TypedComment,
} from './records';

/**
 * Names one list of posts in the store: the slug of a board or of a group, a board's id, or 0 for the user's own feed. A
 * request with an empty key, or with none, means the feed too.
 */
export type BoardKey = string | number;

/** The key of the user's own feed: the posts of all boards that the user belongs to. */
export const FEED = 0;

export const listKeyOf = ({ slug }: { slug?: BoardKey }): BoardKey => slug || FEED;

interface PostOfList {
  /** The key of the list that shows the post. */
  boardId: BoardKey;
  postId: number;
}

interface PostLike extends PostOfList {
  /** The new state: true for a like, false for taking it back. */
  liked: boolean;
}

export interface CommentOfPost extends PostOfList {
  commentId: number;
  /** For a reply: the id of its top-level comment. */
  parentId?: number;
}

interface CommentLike extends CommentOfPost {
  liked: boolean;
}

interface PageOfPosts {
  boardId: BoardKey;
  posts: BoardPostInfo[];
  metaData: PageInfo;
}

interface PageOfComments {
  postId: number;
  comments: BoardCommentInfo[];
  metaData?: PageInfo;
}

// Boards
export const SET_FETCHING_BOARDS = actionType<{ fetching: boolean }>('SET_FETCHING_BOARDS');
/** The feed is loaded after the boards, unless `setCurrent` is false. */
export const GET_BOARDS_REQUEST = actionType<{ boardId?: number; setCurrent?: boolean }>('GET_BOARDS_REQUEST');
/** The boards that the user belongs to and may post to. */
export const GET_BOARDS_SUCCESS = actionType<{ boards: BoardInfo[] }>('GET_BOARDS_SUCCESS');
export const GET_BOARDS_FAILURE = actionType('GET_BOARDS_FAILURE');
export const JOIN_BOARD_REQUEST = requestType<{ boardId: number; fromSignup: boolean; onJoined?: () => void }>(
  'JOIN_BOARD_REQUEST',
);
export const JOIN_BOARD_SUCCESS = actionType('JOIN_BOARD_SUCCESS');
export const JOIN_BOARD_FAILURE = actionType('JOIN_BOARD_FAILURE');
/** `setCurrent` also loads the user's feed. */
export const GET_USER_BOARD_REQUEST = actionType<{ setCurrent?: boolean }>('GET_USER_BOARD_REQUEST');
/** The boards that the user can see; each says whether the user has joined it. */
export const GET_USER_BOARD_SUCCESS = actionType<{ board: BoardInfo[] }>('GET_USER_BOARD_SUCCESS');
export const GET_USER_BOARD_FAILURE = actionType('GET_USER_BOARD_FAILURE');
export const GET_CURRENT_BOARD_REQUEST = actionType<{ boardId?: number }>('GET_CURRENT_BOARD_REQUEST');
/** Null stands for the user's feed. */
export const GET_CURRENT_BOARD_SUCCESS = actionType<{ board: BoardInfo | null }>('GET_CURRENT_BOARD_SUCCESS');
export const GET_CURRENT_BOARD_FAILURE = actionType('GET_CURRENT_BOARD_FAILURE');
/** Asks for a board for a city that has none. */
export const REQUEST_BOARD_REQUEST = requestType<{ city: string; fromSignup: boolean }>('REQUEST_BOARD_REQUEST');
export const REQUEST_BOARD_SUCCESS = actionType('REQUEST_BOARD_SUCCESS');
export const REQUEST_BOARD_FAILURE = actionType('REQUEST_BOARD_FAILURE');

export const getBoardsAction = (boardId?: number) => action(GET_BOARDS_REQUEST, { boardId });
export const joinBoardAction = (boardId: number, fromSignup: boolean, onJoined?: () => void) =>
  action(JOIN_BOARD_REQUEST, { boardId, fromSignup, onJoined });
export const getUserBoardAction = () => action(GET_USER_BOARD_REQUEST);
/** @unused */
export const getCurrentBoardAction = (boardId: number) => action(GET_CURRENT_BOARD_REQUEST, { boardId });
export const requestBoardAction = (city: string, fromSignup: boolean) =>
  action(REQUEST_BOARD_REQUEST, { city, fromSignup });

// Lists of posts
export const SET_FETCHING_POSTS = actionType<{ fetching: boolean }>('SET_FETCHING_POSTS');
export const GET_BOARD_POSTS_REQUEST = actionType<{ slug?: BoardKey }>('GET_BOARD_POSTS_REQUEST');
export const GET_BOARD_POSTS_SUCCESS = actionType<PageOfPosts>('GET_BOARD_POSTS_SUCCESS');
export const GET_BOARD_POSTS_FAILURE = actionType<{ boardId: BoardKey; isGone?: boolean }>('GET_BOARD_POSTS_FAILURE');
export const GET_MORE_BOARD_POSTS_REQUEST = actionType<{ slug?: BoardKey }>('GET_MORE_BOARD_POSTS_REQUEST');
export const GET_MORE_BOARD_POSTS_SUCCESS = actionType<PageOfPosts>('GET_MORE_BOARD_POSTS_SUCCESS');
export const GET_MORE_BOARD_POSTS_FAILURE = actionType<{ boardId: BoardKey }>('GET_MORE_BOARD_POSTS_FAILURE');
export const GET_EXPLORE_POSTS_REQUEST = actionType('GET_EXPLORE_POSTS_REQUEST');
export const GET_EXPLORE_POSTS_SUCCESS = actionType<{ posts: BoardPostInfo[] }>('GET_EXPLORE_POSTS_SUCCESS');

export const getBoardPostsAction = (slug: BoardKey) => action(GET_BOARD_POSTS_REQUEST, { slug });
export const getMoreBoardPostsAction = (slug?: BoardKey) => action(GET_MORE_BOARD_POSTS_REQUEST, { slug });
/** @unused */
export const getExplorePostsAction = () => action(GET_EXPLORE_POSTS_REQUEST);

// One post
export const GET_SINGLE_POST_REQUEST = requestType<{ boardId: number; postId: number }>('GET_SINGLE_POST_REQUEST');
export const GET_SINGLE_POST_SUCCESS = actionType<{ post: BoardPostInfo }>('GET_SINGLE_POST_SUCCESS');
/** `isGone`: somebody has deleted the post. */
export const GET_SINGLE_POST_FAILURE = actionType<{ postId: number; isGone: boolean }>('GET_SINGLE_POST_FAILURE');
export const CREATE_POST_REQUEST = requestType<{ boardId: number; post: BoardPostDraft; slug?: BoardKey }>(
  'CREATE_POST_REQUEST',
);
export const CREATE_POST_SUCCESS = actionType<{ post: BoardPostInfo }>('CREATE_POST_SUCCESS');
export const CREATE_POST_FAILURE = actionType('CREATE_POST_FAILURE');
export const LIKE_POST_REQUEST = actionType<PostLike>('LIKE_POST_REQUEST');
export const LIKE_POST_SUCCESS = actionType<{ postId: number }>('LIKE_POST_SUCCESS');
/** `liked` is the state that could not be stored. */
export const LIKE_POST_FAILURE = actionType<PostLike>('LIKE_POST_FAILURE');
export const CREATE_POST_VIEW_REQUEST = actionType<PostOfList>('CREATE_POST_VIEW_REQUEST');
export const CREATE_POST_VIEW_SUCCESS = actionType<PostOfList>('CREATE_POST_VIEW_SUCCESS');
export const CREATE_POST_VIEW_FAILURE = actionType<PostOfList>('CREATE_POST_VIEW_FAILURE');
const DELETE_BOARD_POST_REQUEST = actionType<PostOfList>('DELETE_BOARD_POST_REQUEST');
/** The user has confirmed the deletion. `goback`: the screen that shows the post closes. */
export const CONFIRM_DELETE_BOARD_POST_REQUEST = requestType<PostOfList & { goback?: boolean }>(
  'CONFIRM_DELETE_BOARD_POST_REQUEST',
);
export const DELETE_BOARD_POST_SUCCESS = actionType<PostOfList>('DELETE_BOARD_POST_SUCCESS');
export const DELETE_BOARD_POST_FAILURE = actionType('DELETE_BOARD_POST_FAILURE');

export const getSinglePostAction = (boardId: number, postId: number) =>
  action(GET_SINGLE_POST_REQUEST, { boardId, postId });
/** `slug` is the key of the list to reload after posting. */
export const createPostAction = (boardId: number, post: BoardPostDraft, slug?: BoardKey) =>
  action(CREATE_POST_REQUEST, { boardId, post, slug });
export const likePostAction = (boardId: BoardKey, postId: number, liked: boolean) =>
  action(LIKE_POST_REQUEST, { boardId, postId, liked });
export const createPostViewAction = (boardId: BoardKey, postId: number) =>
  action(CREATE_POST_VIEW_REQUEST, { boardId, postId });
/** @unused Does nothing: `confirmDeleteBoardPostAction` deletes the post. */
export const deleteBoardPostAction = (boardId: BoardKey, postId: number) =>
  action(DELETE_BOARD_POST_REQUEST, { boardId, postId });
export const confirmDeleteBoardPostAction = (boardId: BoardKey, postId: number, goback?: boolean) =>
  action(CONFIRM_DELETE_BOARD_POST_REQUEST, { boardId, postId, goback });

// Comments and replies
export const SET_LOADING_COMMENTS = actionType<{ postId: number; loading: boolean }>('SET_LOADING_COMMENTS');
export const GET_POST_COMMENTS_REQUEST = actionType<{ boardId?: BoardKey; postId: number }>(
  'GET_POST_COMMENTS_REQUEST',
);
export const GET_POST_COMMENTS_SUCCESS = actionType<PageOfComments>('GET_POST_COMMENTS_SUCCESS');
export const GET_POST_COMMENTS_FAILURE = actionType<{ postId: number }>('GET_POST_COMMENTS_FAILURE');
export const CREATE_POST_COMMENT_REQUEST = requestType<PostOfList & { payload: BoardCommentDraft }>(
  'CREATE_POST_COMMENT_REQUEST',
);
/** Reads the next page or, with `wantedId`, as many as it takes to find that comment. */
export const GET_MORE_POST_COMMENTS_REQUEST = requestType<{ postId: number; wantedId?: number }>(
  'GET_MORE_POST_COMMENTS_REQUEST',
);
export const GET_MORE_POST_COMMENTS_SUCCESS = actionType<PageOfComments>('GET_MORE_POST_COMMENTS_SUCCESS');
/** Without `comment` the comments of the post are about to be read again. */
export const CREATE_POST_COMMENT_SUCCESS = actionType<PostOfList & { comment?: BoardCommentInfo }>(
  'CREATE_POST_COMMENT_SUCCESS',
);
export const CREATE_POST_COMMENT_FAILURE = actionType('CREATE_POST_COMMENT_FAILURE');
export const LIKE_POST_COMMENT_REQUEST = actionType<CommentLike>('LIKE_POST_COMMENT_REQUEST');
export const LIKE_POST_COMMENT_SUCCESS = actionType<{ commentId: number }>('LIKE_POST_COMMENT_SUCCESS');
export const LIKE_POST_COMMENT_FAILURE = actionType<CommentLike>('LIKE_POST_COMMENT_FAILURE');
const DELETE_BOARD_POST_COMMENT_REQUEST = actionType<CommentOfPost>('DELETE_BOARD_POST_COMMENT_REQUEST');
/** The user has confirmed the deletion. */
export const CONFIRM_DELETE_BOARD_POST_COMMENT_REQUEST = requestType<CommentOfPost>(
  'CONFIRM_DELETE_BOARD_POST_COMMENT_REQUEST',
);
export const DELETE_BOARD_POST_COMMENT_SUCCESS = actionType<CommentOfPost>('DELETE_BOARD_POST_COMMENT_SUCCESS');
export const DELETE_BOARD_POST_COMMENT_FAILURE = actionType('DELETE_BOARD_POST_COMMENT_FAILURE');

export const getPostCommentsAction = (boardId: BoardKey, postId: number) =>
  action(GET_POST_COMMENTS_REQUEST, { boardId, postId });
export const getMorePostCommentsAction = (postId: number, wantedId?: number) =>
  action(GET_MORE_POST_COMMENTS_REQUEST, { postId, wantedId });
export const createPostCommentAction = (boardId: BoardKey, postId: number, payload: BoardCommentDraft) =>
  action(CREATE_POST_COMMENT_REQUEST, { boardId, postId, payload });
export const likePostCommentAction = (
  boardId: BoardKey,
  postId: number,
  commentId: number,
  liked: boolean,
  parentId?: number,
) => action(LIKE_POST_COMMENT_REQUEST, { boardId, postId, commentId, liked, parentId });
/** @unused Does nothing: `confirmDeleteBoardPostCommentAction` deletes the comment. */
export const deleteBoardPostCommentAction = (boardId: BoardKey, postId: number, commentId: number, parentId?: number) =>
  action(DELETE_BOARD_POST_COMMENT_REQUEST, { boardId, postId, commentId, parentId });
export const confirmDeleteBoardPostCommentAction = (
  boardId: BoardKey,
  postId: number,
  commentId: number,
  parentId?: number,
) => action(CONFIRM_DELETE_BOARD_POST_COMMENT_REQUEST, { boardId, postId, commentId, parentId });

/** What the comment fields in these places hold now, as `unsentComments` of the state has it. */
export const CHANGE_UNSENT_COMMENTS = actionType<{ byPlace: Record<string, TypedComment[]> }>('CHANGE_UNSENT_COMMENTS');

// Dialogs of the boards
export const SET_SHOW_CREATE_POST = actionType<{ show: boolean }>('SET_SHOW_CREATE_POST');
export const SET_SHOW_JOIN_BOARD = actionType<{ show: boolean }>('SET_SHOW_JOIN_BOARD');
export const SET_SHOW_REQUEST_BOARD = actionType<{ show: boolean }>('SET_SHOW_REQUEST_BOARD');
export const SET_SHOW_BOARDS_MODAL = actionType<{ show: boolean }>('SET_SHOW_BOARDS_MODAL');

/** @unused No screen reads this state. */
export const setShowCreatePostAction = (show: boolean) => action(SET_SHOW_CREATE_POST, { show });
/** @unused No screen reads this state. */
export const setShowJoinBoardAction = (show: boolean) => action(SET_SHOW_JOIN_BOARD, { show });
/** @unused No screen reads this state. */
export const showRequestBoardAction = (show: boolean) => action(SET_SHOW_REQUEST_BOARD, { show });
/** @unused No screen reads this state. */
export const setShowBoardsModalAction = (show: boolean) => action(SET_SHOW_BOARDS_MODAL, { show });

export const DEHYDRATE_BOARD_STORE = actionType('DEHYDRATE_BOARD_STORE');
