import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { openGlobalFailModal, showAppReview } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { COMMENT_NOT_SENT } from '@/foundation/text/messages';
import { sayAloud } from '@/platform/say-aloud';
import { useAct } from '@/ui/form/use-act';
import { useKeptDraft } from '@/ui/form/use-kept-draft';
import { CommentInput } from '@/ui/inputs/CommentInput';
import { profileOf } from '@/user/selectors';
import { KEEP_UNSENT_EVENT_COMMENT, TAKE_UNSENT_EVENT_COMMENT } from '../../actions';

interface EventCommentBarProps {
  eventId: number;
  post: (message: string) => Promise<unknown>;
  autoFocus?: boolean;
  /** Nobody can comment on the event any more. What was typed for it can still be copied. */
  isGone?: boolean;
  /** The comment may have arrived although nobody could tell. */
  onFailed: () => void;
}

const LONGEST_COMMENT = 1000;

/**
 * Clears its text as soon as the comment is sent. If the request fails, the text comes back as soon as there is room for it,
 * also when its writer has left meanwhile and returns. A half-typed one waits for its writer in the same way.
 */
export function EventCommentBar({ eventId, post, autoFocus, isGone, onFailed }: EventCommentBarProps) {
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

  useKeptDraft(() => typed.current.trim() !== '');
  useEffect(() => {
    const writer = profileOf(store.getState())?.id;
    return () => {
      const message = typed.current;
      // At a sign-out the screen closes too.
      if (!message.trim() || profileOf(store.getState())?.id !== writer) return;
      dispatch(action(KEEP_UNSENT_EVENT_COMMENT, { eventId, message }));
    };
  }, [eventId, dispatch, store]);

  const unsent = useAppSelector(({ event }) => event.unsentComments[eventId]?.[0]);
  const restore = useEffectEvent((message: string) => {
    dispatch(action(TAKE_UNSENT_EVENT_COMMENT, { eventId }));
    setText(message);
  });
  // The comments can be open on several pages. Only the one on show takes the message, or it would come back on the others.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (unsent && !text && isFocused) restore(unsent);
  }, [unsent, text, isFocused]);

  async function send() {
    const message = typed.current;
    if (!message) return;
    const signedInUser = () => profileOf(store.getState())?.id;
    const writer = signedInUser();
    setText('');
    const onFailure = (error: unknown) => dispatch(openGlobalFailModal(error, { text: COMMENT_NOT_SENT }));
    if (await act(() => post(message), { withSpinner: false, onFailure })) {
      sayAloud('Your comment was sent.');
      dispatch(showAppReview());
      return;
    }
    if (signedInUser() === writer) dispatch(action(KEEP_UNSENT_EVENT_COMMENT, { eventId, message }));
    onFailed();
  }

  if (isGone && !text) return null;
  return (
    <CommentInput addComment={send} autoFocus={autoFocus} maxLength={LONGEST_COMMENT} setValue={setText} value={text} />
  );
}
