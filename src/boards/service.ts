import { ApiClient } from '@/foundation/http/api-client';
import type { PagedList } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import type {
  BoardCommentDraft,
  BoardCommentInfo,
  BoardInfo,
  BoardPostDraft,
  BoardPostInfo,
  BoardPostLikerInfo,
  BoardQuery,
} from './records';

const likers = { version: '5.3' };
const posts = { version: '5.4' };
const boards = { version: '5.7' };
const own = { version: '6' };

const POSTS_PER_PAGE = 20;
const COMMENTS_PER_PAGE = 20;

const readPosts = async (address: string, query: object, options: { version: string }) =>
  bodyOf(await ApiClient.getData<PagedList<BoardPostInfo> | null>(address, query, options));

/** Where there are none, the answer may have no body. */
const readBoards = async (address: string, query: object | null, options: { version: string }): Promise<BoardInfo[]> =>
  (await ApiClient.getData<BoardInfo[] | null>(address, query, options)).data ?? [];

/**
 * The API for boards, posts and comments. For the writes that return the raw body, an empty body means that the write
 * had no effect.
 */
export const BoardService = {
  /** The boards near a place. */
  getBoards: (query: Partial<BoardQuery>) => readBoards('/boards', query, boards),

  /** The boards that the user can see; each says whether the user has joined it. */
  getUserBoard: (userId: number) => readBoards('/boards', { userId }, boards),

  /** The boards that the user belongs to and may post to. */
  getBoardsByUserId: (userId: number) => readBoards(path`/users/${userId}/boards`, null, own),

  async joinBoard(userId: number, boardId: number): Promise<unknown> {
    return (await ApiClient.postData(path`/users/${userId}/boards`, { boardId }, boards)).data;
  },

  /** Asks for a board for a city that has none. */
  async requestBoard(city: string): Promise<unknown> {
    return (await ApiClient.postData('/boards', { city }, posts)).data;
  },

  /** The posts of a board, which is named by its slug, its id or the slug of its group. */
  async getBoardPosts(board: string | number, userId?: number, page?: number, recordCount?: number) {
    return readPosts(path`/boards/${board}/posts`, { page, limit: POSTS_PER_PAGE, recordCount, userId }, boards);
  },

  /** @unused `getBoardPosts` reads the same. */
  async getBoardPostsByBoardId(
    board: string | number,
    userId: number,
    page?: number,
    recordCount?: number,
    limit = POSTS_PER_PAGE,
  ) {
    return readPosts(path`/boards/${board}/posts`, { page, limit, recordCount, userId }, own);
  },

  /** The user's own feed: the posts of all boards that the user belongs to. */
  async getPostsByUserId(userId: number, page?: number, recordCount?: number) {
    return readPosts(path`/users/${userId}/posts`, { page, recordCount }, own);
  },

  /** @unused */
  async getAllPosts(page: number, recordCount?: number) {
    return readPosts('/boards/all/posts', { page, recordCount }, posts);
  },

  async getExplorePosts() {
    return readPosts('/boards/all/posts', { limit: 6 }, posts);
  },

  async getBoardPostById(postId: number): Promise<BoardPostInfo> {
    return bodyOf(await ApiClient.getData<BoardPostInfo | null>(path`/boards/all/posts/${postId}`, null, posts));
  },

  /** Returns the id of the new post. */
  async createPost(boardId: number, draft: BoardPostDraft): Promise<number | null> {
    return (await ApiClient.postData<number | null>(path`/boards/${boardId}/posts`, draft, boards)).data;
  },

  async deletePost(postId: number): Promise<unknown> {
    return bodyOf(await ApiClient.deleteData(path`/boards/all/posts/${postId}`, {}, posts));
  },

  async createPostLike(userId: number, postId: number): Promise<unknown> {
    return (await ApiClient.postData(path`/users/${userId}/boards/all/posts/${postId}`, {}, posts)).data;
  },

  async deletePostLike(userId: number, postId: number): Promise<unknown> {
    return (await ApiClient.deleteData(path`/users/${userId}/boards/all/posts/${postId}`, {}, posts)).data;
  },

  /** Records that the user has seen the post. */
  async createPostView(userId: number, postId: number): Promise<unknown> {
    const address = path`/users/${userId}/boards/all/posts/${postId}`;
    return (await ApiClient.putData(address, {}, { ...posts, marksSeen: true })).data;
  },

  /** The people who like a post. */
  async getBoardPostLikes(
    boardId: number,
    postId: number,
    page?: number,
    recordCount?: number,
  ): Promise<PagedList<BoardPostLikerInfo>> {
    const address = path`/boards/${boardId}/posts/${postId}/likes`;
    return bodyOf(
      await ApiClient.getData<PagedList<BoardPostLikerInfo> | null>(address, { page, recordCount }, likers),
    );
  },

  /** The comments of a post, newest first, each with its replies. */
  async getComments(postId: number, page?: number, recordCount?: number): Promise<PagedList<BoardCommentInfo>> {
    const query = { limit: COMMENTS_PER_PAGE, page, recordCount };
    const address = path`/boards/all/posts/${postId}/comments`;
    return bodyOf(await ApiClient.getData<PagedList<BoardCommentInfo> | null>(address, query, posts));
  },

  async createComment(postId: number, draft: BoardCommentDraft): Promise<unknown> {
    return bodyOf(await ApiClient.postData(path`/boards/all/posts/${postId}/comments`, draft, posts));
  },

  async deleteComment(postId: number, commentId: number): Promise<unknown> {
    return bodyOf(await ApiClient.deleteData(path`/boards/all/posts/${postId}/comments/${commentId}`, {}, posts));
  },

  async createPostCommentLike(userId: number, commentId: number): Promise<unknown> {
    return bodyOf(await ApiClient.postData(path`/users/${userId}/boards/all/comments/${commentId}`, {}, posts));
  },

  async deletePostCommentLike(userId: number, commentId: number): Promise<unknown> {
    return bodyOf(await ApiClient.deleteData(path`/users/${userId}/boards/all/comments/${commentId}`, {}, posts));
  },
};
