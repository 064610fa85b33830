import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { FailedNotice } from '@/ui/page/Notice';
import { getPostCommentsAction } from '../../actions';

/** Shown when loading a post's comments has failed. Without it, a comment that was just sent would seem lost. */
export function CommentsFailedNotice({ boardId, postId }: { boardId: number; postId: number }) {
  const dispatch = useAppDispatch();
  const hasFailed = useAppSelector(({ ui }) => ui.board.failedComments[postId]);
  const retry = () => dispatch(getPostCommentsAction(boardId, postId));
  return hasFailed ? <FailedNotice isRow retry={retry} text="The comments could not be loaded." /> : null;
}
