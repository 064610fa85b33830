import { useRef, useState } from 'react';
import { showAppReview } from '@/foundation/common/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { useDraft } from '@/ui/form/use-draft';
import { CommentInput } from '@/ui/inputs/CommentInput';

interface EventCommentBarProps {
  post: (message: string) => Promise<unknown>;
  autoFocus?: boolean;
  /** Called after a failure too: the comment may have arrived although nobody could tell. */
  onSettled: () => void;
}

const LONGEST_COMMENT = 1000;

/** Clears its text as soon as the comment is sent, and restores it if the request fails. */
export function EventCommentBar({ post, autoFocus, onSettled }: EventCommentBarProps) {
  const dispatch = useAppDispatch();
  const act = useAct();
  const [text, showText] = useState('');
  // Mirrors the text without waiting for a render, so that the second press of a double press sees it empty.
  const typed = useRef('');
  const setText = (next: string) => {
    typed.current = next;
    showText(next);
  };

  useDraft(() => typed.current.trim() !== '');

  async function send() {
    const message = typed.current;
    if (!message) return;
    setText('');
    if (await act(() => post(message), { withSpinner: false })) dispatch(showAppReview());
    else if (!typed.current) setText(message);
    onSettled();
  }

  return (
    <CommentInput addComment={send} autoFocus={autoFocus} maxLength={LONGEST_COMMENT} setValue={setText} value={text} />
  );
}
