import { useEffect, useRef } from 'react';
import type { ScrollView as ScrollHandle, TextInput } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { useLater } from '@/ui/page/use-later';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { createPostCommentAction } from '../../actions';
import { BoardPostComment, type PlacedComment } from '../../components/comments/BoardPostComment';
import { BoardPostCommentInput } from '../../components/comments/BoardPostCommentInput';
import { CommentsFailedNotice } from '../../components/comments/CommentsFailedNotice';
import { LONGEST_COMMENT, NOTHING_TYPED, payloadOf } from '../../components/comments/typed-comment';
import { useCommentActs } from '../../components/comments/use-comment-acts';
import { useTypedComment } from '../../components/comments/use-typed-comment';
import type { BoardCommentInfo } from '../../records';
import type { RepliesParams } from '../../routes';
import { commentsOf } from '../../selectors';

const SCREEN_SETTLES_MS = 500;

/** One comment with all its replies, from what the post's page has read. */
export default function RepliesContainer({ route: { params } }: ScreenProps<'Replies'>) {
  const comment = useAppSelector(commentsOf(params.postId))?.find(({ id }) => id === params.commentId);
  return comment ? <Thread {...params} comment={comment} key={comment.id} /> : null;
}

function Thread({ boardId, postId, replyingTo, comment }: RepliesParams & { comment: BoardCommentInfo }) {
  const ask = useAsk();
  const later = useLater();
  const scroll = useRef<ScrollHandle>(null);
  const input = useRef<TextInput>(null);
  // Without its comment the page has nothing left to show.
  const { menu, ...acts } = useCommentActs(boardId, postId, ({ thread }) => thread || goBack());
  const field = useTypedComment(
    `thread-${comment.id}`,
    (reply) => ask(createPostCommentAction(boardId, postId, payloadOf(reply, comment.id))),
    { ...NOTHING_TYPED, target: replyingTo },
  );

  // The last reply comes into view at first and whenever there are more; likes and deletions move nothing.
  const count = comment.comments?.length ?? 0;
  const countBefore = useRef(-1);
  useEffect(() => {
    if (count > countBefore.current) later(() => scroll.current?.scrollToEnd(), SCREEN_SETTLES_MS);
    countBefore.current = count;
  }, [count, later]);

  // A phone may drop the field's own focus while the page is still sliding in.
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
