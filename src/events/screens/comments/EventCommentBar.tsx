import { useRef, useState } from 'react';
import { showAppReview } from '@/foundation/common/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { CommentInput } from '@/ui/inputs/CommentInput';
import { EventService } from '../../service';

interface EventCommentBarProps {
  eventId: number;
  autoFocus?: boolean;
  /** Called after a failure too: the comment may have arrived although the reply was lost. */
  onEnded: () => void;
}

const LONGEST_COMMENT = 1000;

/** Empties as soon as its comment is on the way, and gets it back when that fails. */
export function EventCommentBar({ eventId, autoFocus, onEnded }: EventCommentBarProps) {
  const dispatch = useAppDispatch();
  const act = useAct();
  const [text, showText] = useState('');
  // With changes that are not drawn yet, so that a double press finds the bar empty.
  const typed = useRef('');
  const setText = (next: string) => {
    typed.current = next;
    showText(next);
  };

  async function post() {
    const message = typed.current;
    if (!message) return;
    setText('');
    if (await act(() => EventService.postEventComment(eventId, message), { withSpinner: false }))
      dispatch(showAppReview());
    else if (!typed.current) setText(message);
    onEnded();
  }

  return (
    <CommentInput addComment={post} autoFocus={autoFocus} maxLength={LONGEST_COMMENT} setValue={setText} value={text} />
  );
}
