import { call, put, select } from 'typed-redux-saga';
import { SHOW_APP_REVIEW } from '@/foundation/common/actions';
import { everyOne, newestWinsPer } from '@/foundation/flows/waiting';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import { BoardService } from '../service';

/**
 * Likes and views are optimistic: the store updates first, and a failed like is rolled back. Only the newest like
 * request for a post or comment decides the final state.
 */

export const changePostLike = () =>
  newestWinsPer(
    does.LIKE_POST_REQUEST,
    ({ postId }) => postId,
    function* ({ boardId, postId, liked }) {
      const profile = yield* select(profileOf);
      if (!profile) return;
      const send = liked ? BoardService.createPostLike : BoardService.deletePostLike;
      let isDone = false;
      try {
        isDone = Boolean(yield* call(send, profile.id, postId));
        if (liked) yield* put(action(SHOW_APP_REVIEW));
      } catch (error) {
        noteFailure(error);
      }
      if (isDone) yield* put(action(does.LIKE_POST_SUCCESS));
      else yield* put(action(does.LIKE_POST_FAILURE, { boardId, postId, liked }));
    },
  );

export const changePostCommentLike = () =>
  newestWinsPer(
    does.LIKE_POST_COMMENT_REQUEST,
    ({ commentId }) => commentId,
    function* ({ type, ...like }) {
      const profile = yield* select(profileOf);
      if (!profile) return;
      const send = like.liked ? BoardService.createPostCommentLike : BoardService.deletePostCommentLike;
      try {
        yield* call(send, profile.id, like.commentId);
        yield* put(action(does.LIKE_POST_COMMENT_SUCCESS));
      } catch (error) {
        noteFailure(error);
        yield* put(action(does.LIKE_POST_COMMENT_FAILURE, like));
      }
    },
  );

export const createPostView = () =>
  everyOne(does.CREATE_POST_VIEW_REQUEST, function* ({ boardId, postId }) {
    const profile = yield* select(profileOf);
    if (!profile) return;
    yield* put(action(does.CREATE_POST_VIEW_SUCCESS, { boardId, postId }));
    try {
      if (yield* call(BoardService.createPostView, profile.id, postId)) return;
    } catch (error) {
      noteFailure(error);
    }
    yield* put(action(does.CREATE_POST_VIEW_FAILURE, { boardId, postId }));
  });
