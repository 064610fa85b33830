import { call, put, select } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { untilSignOut } from '@/foundation/flows/until';
import { inOrder, newestWinsPer, oneAtATimePer } from '@/foundation/flows/waiting';
import { newRecord } from '@/foundation/http/new-record';
import { writeOnce } from '@/foundation/http/write-once';
import { noteFailure } from '@/foundation/reporting/faults';
import { type Action, action } from '@/foundation/store/actions';
import { profileOf } from '@/user/selectors';
import * as does from '../actions';
import type { BoardCommentDraft, BoardCommentInfo } from '../records';
import { commentsOf } from '../selectors';
import { BoardService } from '../service';

/**
 * Usually requested after a new comment. The newest request wins, because an older response would lack that comment.
 */
export const getComments = () =>
  newestWinsPer(
    does.GET_POST_COMMENTS_REQUEST,
    ({ postId }) => postId,
    untilSignOut(function* ({ postId }: Action<{ postId: number }>) {
      yield* put(action(does.SET_LOADING_COMMENTS, { postId, loading: true }));
      try {
        const { items, metaData } = yield* call(BoardService.getComments, postId);
        yield* put(
          action(does.GET_POST_COMMENTS_SUCCESS, { postId, comments: items, isWhole: metaData?.hasNextPage === false }),
        );
      } catch (error) {
        noteFailure(error);
        yield* put(action(does.GET_POST_COMMENTS_FAILURE, { postId }));
      } finally {
        yield* put(action(does.SET_LOADING_COMMENTS, { postId, loading: false }));
      }
    }),
  );

type NewComment = Action<{ boardId: does.BoardKey; postId: number; payload: BoardCommentDraft }>;

/** Comments are queued, not dropped: the input is emptied as soon as one is sent. */
export const createComment = () =>
  inOrder(
    does.CREATE_POST_COMMENT_REQUEST,
    untilSignOut(function* ({ boardId, postId, payload }: NewComment) {
      try {
        const writerId = (yield* select(profileOf))?.id;
        yield* call(send, postId, payload, writerId, yield* select(commentsOf(postId)));
        yield* put(action(does.CREATE_POST_COMMENT_SUCCESS, { boardId, postId }));
        yield* put(action(does.GET_POST_COMMENTS_REQUEST, { postId }));
        return DONE;
      } catch (error) {
        noteFailure(error);
        yield* put(action(does.CREATE_POST_COMMENT_FAILURE));
        return failed(error);
      }
    }),
  );

const withReplies = (comments: BoardCommentInfo[]) =>
  comments.flatMap((comment) => [comment, ...(comment.comments ?? [])]);

async function send(postId: number, draft: BoardCommentDraft, writerId?: number, known?: BoardCommentInfo[]) {
  return writeOnce({
    send: () => BoardService.createComment(postId, draft),
    ...newRecord({
      list: async () => withReplies((await BoardService.getComments(postId)).items),
      isIt: ({ user, message }) => user.id === writerId && message === draft.message,
      known: known && withReplies(known),
    }),
    whether: 'your comment was sent',
    what: { writerId, postId, draft },
  });
}

/** Also done when the answer was lost, or when somebody else has deleted the comment. */
const remove = (postId: number, commentId: number) =>
  writeOnce<unknown>({
    send: () => BoardService.deleteComment(postId, commentId),
    isDone: async () => {
      const { items, metaData } = await BoardService.getComments(postId);
      if (withReplies(items).some(({ id }) => id === commentId)) return false;
      if (metaData.hasNextPage) throw new Error('The comment may be on a further page.');
      return true;
    },
    whether: 'your comment was deleted',
    what: { postId, commentId },
  });

export const confirmDeletePostComment = () =>
  oneAtATimePer(
    does.CONFIRM_DELETE_BOARD_POST_COMMENT_REQUEST,
    ({ commentId }) => commentId,
    function* ({ type, ...comment }) {
      try {
        yield* call(remove, comment.postId, comment.commentId);
        yield* put(action(does.DELETE_BOARD_POST_COMMENT_SUCCESS, comment));
        return DONE;
      } catch (error) {
        noteFailure(error);
        yield* put(action(does.DELETE_BOARD_POST_COMMENT_FAILURE));
        return failed(error);
      }
    },
  );
