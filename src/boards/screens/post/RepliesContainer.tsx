import { useEffect, useRef } from 'react';
import type { ScrollView as ScrollHandle } from 'react-native';
import type { Routes } from '@/foundation/navigation/routes';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { FailedNotice, Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { useLater } from '@/ui/page/use-later';
import { SentComments } from '@/ui/rows/SentComments';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { BoardPostComment, type PlacedComment } from '../../components/comments/BoardPostComment';
import { CommentForm, type CommentFormHandle } from '../../components/comments/CommentForm';
import { CommentsFailedNotice } from '../../components/comments/CommentsFailedNotice';
import { useCommentActions } from '../../components/comments/use-comment-actions';
import type { BoardCommentInfo } from '../../records';
import { sentCommentsOf } from '../../selectors';
import { useThread } from './use-thread';

const SCREEN_SETTLES_MS = 500;

const GONE = <Notice text="This comment is no longer available." />;

/** One comment with all its replies. */
export default function RepliesContainer({ route: { params } }: ScreenProps<'Replies'>) {
  const { thread, search, isGone } = useThread(params.postId, params.commentId);
  if (!thread) return <Page data={search}>{() => GONE}</Page>;
  return (
    <Thread
      {...params}
      comment={thread}
      isGone={isGone}
      key={thread.id}
      searchAgain={search.phase === 'failed' ? search.reload : undefined}
    />
  );
}

type ThreadProps = Routes['Replies'] & {
  comment: BoardCommentInfo;
  /** Others have deleted it. */
  isGone: boolean;
  /** Given when the comment could not be read. */
  searchAgain?: () => void;
};

function Thread({ boardId, postId, replyingTo, comment, isGone, searchAgain }: ThreadProps) {
  const later = useLater();
  const scroll = useRef<ScrollHandle>(null);
  const input = useRef<CommentFormHandle>(null);
  // Deleting the top-level comment closes the screen.
  const { menu, ...acts } = useCommentActions(boardId, postId, ({ thread }) => thread || goBack());
  const sent = useAppSelector(sentCommentsOf).filter(({ threadId }) => threadId === comment.id);

  // Scroll to the last reply on mount and when one is added, but not after a like or a deletion.
  const count = (comment.comments?.length ?? 0) + sent.length;
  const countBefore = useRef(-1);
  useEffect(() => {
    if (count > countBefore.current) later(() => scroll.current?.scrollToEnd(), SCREEN_SETTLES_MS);
    countBefore.current = count;
  }, [count, later]);

  // On a phone, `autoFocus` can get lost during the screen transition, so focus again afterwards.
  useEffect(() => later(() => input.current?.focus(), SCREEN_SETTLES_MS), [later]);

  const answer = ({ comment, thread }: PlacedComment) => {
    if (thread) input.current?.replyTo(comment);
    input.current?.focus();
  };

  return (
    <StickyKeyboardView>
      <ScrollView keyboardShouldPersistTaps="handled" ref={scroll}>
        {isGone ? GONE : <BoardPostComment {...acts} comment={comment} onReplyClick={answer} />}
        <SentComments sent={sent} />
      </ScrollView>
      {searchAgain ? (
        <FailedNotice isRow retry={searchAgain} text="The comments could not be loaded." />
      ) : (
        <CommentsFailedNotice boardId={boardId} postId={postId} />
      )}
      <CommentForm
        autoFocus
        boardId={boardId}
        isGone={isGone}
        postId={postId}
        ref={input}
        target={replyingTo}
        threadId={comment.id}
      />
      {menu}
    </StickyKeyboardView>
  );
}
