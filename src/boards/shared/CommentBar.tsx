import { CommentInput } from '@/ui/inputs/CommentInput';
import { isSendable, LONGEST_COMMENT } from './typed-comment';
import { useTypedComment } from './use-typed-comment';

interface CommentBarProps {
  /** As for `useTypedComment`. */
  place: string;
  send: (text: string) => Promise<unknown>;
  autoFocus?: boolean;
  /** The user can't comment here, or can no longer. What was typed stays, for its writer to copy. */
  isGone?: boolean;
}

/** The comment field of a discussion or an event. */
export function CommentBar({ place, send, autoFocus, isGone }: CommentBarProps) {
  const { typed, change, submit } = useTypedComment(place, ({ text }) => send(text));
  if (isGone && !isSendable(typed)) return null;
  return (
    <CommentInput
      addComment={submit}
      autoFocus={autoFocus}
      maxLength={LONGEST_COMMENT}
      setValue={(text) => change({ text })}
      value={typed.text}
    />
  );
}
