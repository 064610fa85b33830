import { type Ref, useImperativeHandle, useRef } from 'react';
import type { TextInput } from 'react-native';
import type { BoardCommentInfo, TypedComment } from '../../records';
import { BoardPostCommentInput } from './BoardPostCommentInput';
import { isSendable, LONGEST_COMMENT } from './typed-comment';
import { useTypedComment } from './use-typed-comment';

export interface CommentFormHandle {
  focus: () => void;
  replyTo: (comment: BoardCommentInfo) => void;
}

interface CommentFormProps {
  ref: Ref<CommentFormHandle>;
  /** As for `useTypedComment`, like the next two. */
  place: string;
  send: (comment: TypedComment) => Promise<unknown>;
  start?: TypedComment;
  autoFocus?: boolean;
  /** Nothing can be sent any more. What was typed stays, for its writer to copy. */
  isGone?: boolean;
}

/** The input of a post's comments. It holds what is typed itself, or each letter would draw all comments anew. */
export function CommentForm({ ref, place, send, start, autoFocus, isGone = false }: CommentFormProps) {
  const input = useRef<TextInput>(null);
  const field = useTypedComment(place, send, start);
  useImperativeHandle(ref, () => ({
    focus: () => input.current?.focus(),
    replyTo: (target) => field.change({ target }),
  }));
  if (isGone && !isSendable(field.typed)) return null;
  return <BoardPostCommentInput {...field} autoFocus={autoFocus} maxLength={LONGEST_COMMENT} ref={input} />;
}
