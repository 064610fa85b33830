import { type Ref, useImperativeHandle, useRef } from 'react';
import type { TextInput } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { createPostCommentAction } from '../../actions';
import type { BoardCommentInfo } from '../../records';
import { isSendable, LONGEST_COMMENT, payloadOf } from '../../shared/typed-comment';
import { useTypedComment } from '../../shared/use-typed-comment';
import { BoardPostCommentInput } from './BoardPostCommentInput';

export interface CommentFormHandle {
  focus: () => void;
  replyTo: (comment: BoardCommentInfo) => void;
}

interface CommentFormProps {
  ref?: Ref<CommentFormHandle>;
  boardId: number;
  postId: number;
  /** The comment under which replies are typed. */
  threadId?: number;
  /** The reply that is answered as the form opens. */
  target?: BoardCommentInfo;
  onSend?: () => void;
  autoFocus?: boolean;
  /** Nothing can be sent any more. What was typed stays, for its writer to copy. */
  isGone?: boolean;
}

/** The input of a post's comments. It draws what is typed itself, or each letter would draw all comments anew. */
export function CommentForm(props: CommentFormProps) {
  const { ref, boardId, postId, threadId, target, onSend, autoFocus, isGone = false } = props;
  const ask = useAsk();
  const input = useRef<TextInput>(null);
  const place = threadId ? `thread-${threadId}` : `post-${postId}`;
  const field = useTypedComment(
    place,
    (comment) => {
      onSend?.();
      return ask(createPostCommentAction(boardId, postId, payloadOf(comment, threadId)));
    },
    target,
  );
  useImperativeHandle(ref, () => ({
    focus: () => input.current?.focus(),
    replyTo: field.answer,
  }));
  if (isGone && !isSendable(field.typed)) return null;
  return <BoardPostCommentInput {...field} autoFocus={autoFocus} maxLength={LONGEST_COMMENT} ref={input} />;
}
