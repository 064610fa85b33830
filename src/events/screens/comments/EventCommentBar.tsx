import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { showAppReview } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { useAct } from '@/ui/form/use-act';
import { useDraft } from '@/ui/form/use-draft';
import { CommentInput } from '@/ui/inputs/CommentInput';
import { profileOf } from '@/user/selectors';
import { KEEP_UNSENT_EVENT_COMMENT, TAKE_UNSENT_EVENT_COMMENT } from '../../actions';

interface EventCommentBarProps {
  eventId: number;
  post: (message: string) => Promise<unknown>;
  autoFocus?: boolean;
  /** Nobody can comment on the event any more. What was typed for it can still be copied. */
  isGone?: boolean;
  /** Called after a failure too: the comment may have arrived although nobody could tell. */
  onSettled: () => void;
}

const LONGEST_COMMENT = 1000;

/**
 * Clears its text as soon as the comment is sent. If the request fails, the text comes back as soon as there is room for it,
 * also when its writer has left meanwhile and returns.
 */
export function EventCommentBar({ eventId, post, autoFocus, isGone, onSettled }: EventCommentBarProps) {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const act = useAct();
  const [text, showText] = useState('');
  // Mirrors the text without waiting for a render, so that the second press of a double press sees it empty.
  const typed = useRef('');
  const setText = (next: string) => {
    typed.current = next;
    showText(next);
  };

  useDraft(() => typed.current.trim() !== '');

  const unsent = useAppSelector(({ event }) => event.unsentComments[eventId]?.[0]);
  const restore = useEffectEvent((message: string) => {
    dispatch(action(TAKE_UNSENT_EVENT_COMMENT, { eventId }));
    setText(message);
  });
  useEffect(() => {
    if (unsent && !text) restore(unsent);
  }, [unsent, text]);

  async function send() {
    const message = typed.current;
    if (!message) return;
    const signedInUser = () => profileOf(store.getState())?.id;
    const writer = signedInUser();
    setText('');
    if (await act(() => post(message), { withSpinner: false })) dispatch(showAppReview());
    else if (signedInUser() === writer) dispatch(action(KEEP_UNSENT_EVENT_COMMENT, { eventId, message }));
    onSettled();
  }

  if (isGone && !text) return null;
  return (
    <CommentInput addComment={send} autoFocus={autoFocus} maxLength={LONGEST_COMMENT} setValue={setText} value={text} />
  );
}
