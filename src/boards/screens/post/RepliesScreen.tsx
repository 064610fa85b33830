import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import type { ScrollView as ScrollHandle, TextInput } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Notice } from '@/ui/page/Notice';
import { useLater } from '@/ui/page/use-later';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { createPostCommentAction } from '../../actions';
import { BoardPostComment, type PlacedComment } from '../../components/comments/BoardPostComment';
import { BoardPostCommentInput } from '../../components/comments/BoardPostCommentInput';
import { CommentsFailedNotice } from '../../components/comments/CommentsFailedNotice';
import { LONGEST_COMMENT, NOTHING_TYPED, payloadOf } from '../../components/comments/typed-comment';
import { useCommentActions } from '../../components/comments/use-comment-actions';
import { useTypedComment } from '../../components/comments/use-typed-comment';
import type { BoardCommentInfo } from '../../records';
import type { RepliesParams } from '../../routes';
import { commentsOf } from '../../selectors';

const SCREEN_SETTLES_MS = 500;

/** One comment with all its replies. It uses the comments that the post's screen has loaded. */
export default function RepliesContainer({ route: { params } }: ScreenProps<'Replies'>) {
  const comment = useAppSelector(commentsOf(params.postId))?.find(({ id }) => id === params.commentId);
  const isFocused = useIsFocused();
  if (comment) return <Thread {...params} comment={comment} key={comment.id} />;
  // It was deleted, or newer comments have taken its place. A user who deletes it leaves the screen at once.
  return isFocused ? <Notice text="This comment is no longer on show." /> : null;
}

function Thread({ boardId, postId, replyingTo, comment }: RepliesParams & { comment: BoardCommentInfo }) {
  const ask = useAsk();
  const later = useLater();
  const scroll = useRef<ScrollHandle>(null);
  const input = useRef<TextInput>(null);
  // Deleting the top-level comment closes the screen.
  const { menu, ...acts } = useCommentActions(boardId, postId, ({ thread }) => thread || goBack());
  const field = useTypedComment(
    `thread-${comment.id}`,
    (reply) => ask(createPostCommentAction(boardId, postId, payloadOf(reply, comment.id))),
    { ...NOTHING_TYPED, target: replyingTo },
  );

  // Scroll to the last reply on mount and when one is added, but not after a like or a deletion.
  const count = comment.comments?.length ?? 0;
  const countBefore = useRef(-1);
  useEffect(() => {
    if (count > countBefore.current) later(() => scroll.current?.scrollToEnd(), SCREEN_SETTLES_MS);
    countBefore.current = count;
  }, [count, later]);

  // On a phone, `autoFocus` can get lost during the screen transition, so focus again afterwards.
  useEffect(() => later(() => input.current?.focus(), SCREEN_SETTLES_MS), [later]);

  const answer = ({ comment, thread }: PlacedComment) => {
    if (thread) field.change({ target: comment });
    input.current?.focus();
  };

  return (
    <StickyKeyboardView>
      <ScrollView keyboardShouldPersistTaps="handled" ref={scroll}>
        <BoardPostComment {...acts} comment={comment} onReplyClick={answer} />
      </ScrollView>
      <CommentsFailedNotice boardId={boardId} postId={postId} />
      <BoardPostCommentInput {...field} autoFocus maxLength={LONGEST_COMMENT} ref={input} />
      {menu}
    </StickyKeyboardView>
  );
}
