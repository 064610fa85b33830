import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { COMMENT_NOT_SENT } from '@/foundation/text/messages';
import { useKeptDraft } from '@/ui/form/use-kept-draft';
import { profileOf } from '@/user/selectors';
import { KEEP_UNSENT_COMMENT, TAKE_UNSENT_COMMENTS } from '../../actions';
import type { TypedComment } from '../../records';
import { isSendable, isUnused, NOTHING_TYPED, restoreUnsent } from './typed-comment';

const GONE = 'This post or comment is no longer available.';

export interface CommentField {
  typed: TypedComment;
  change: (part: Partial<TypedComment>) => void;
  submit: () => void;
}

/**
 * The state of a comment input. It is cleared on submit, and the comment is restored if `send` rejects: as soon as the field
 * has room for it or, if the user has left the screen, the next time an input with the same `place` mounts. There a half-typed
 * comment waits too, so leaving needs no question.
 */
export function useTypedComment(
  place: string,
  send: (comment: TypedComment) => Promise<unknown>,
  start = NOTHING_TYPED,
): CommentField {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const [typed, setTyped] = useState(start);
  // State only updates on the next render. The ref updates at once, so a double press does not send twice.
  const now = useRef(typed);
  const replace = useCallback((next: TypedComment) => {
    now.current = next;
    setTyped(next);
  }, []);

  useKeptDraft(() => isSendable(now.current));
  useEffect(() => {
    const writer = profileOf(store.getState())?.id;
    return () => {
      const comment = now.current;
      // At a sign-out the screen closes too.
      if (!isSendable(comment) || profileOf(store.getState())?.id !== writer) return;
      dispatch(action(KEEP_UNSENT_COMMENT, { place, comment }));
    };
  }, [place, dispatch, store]);

  const unsent = useAppSelector(({ ui }) => ui.board.unsentComments[place]);
  const isFree = isUnused(typed);
  // The same post can be open on several pages. Only the one on show takes the comment, or it would come back on the others.
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a field that becomes free has room for one that waits
  useEffect(() => {
    if (!unsent || !isFocused) return;
    const { field, waiting } = restoreUnsent(unsent, now.current);
    if (waiting.length === unsent.length) return;
    dispatch(action(TAKE_UNSENT_COMMENTS, { place, waiting }));
    replace(field);
  }, [unsent, isFree, isFocused, place, dispatch, replace]);

  async function submit() {
    const comment = now.current;
    if (!isSendable(comment)) return;
    const signedInUser = () => profileOf(store.getState())?.id;
    const writer = signedInUser();
    replace(NOTHING_TYPED);
    try {
      await send(comment);
    } catch (error) {
      noteFailure(error);
      if (signedInUser() !== writer) return;
      dispatch(action(KEEP_UNSENT_COMMENT, { place, comment }));
      dispatch(openGlobalFailModal(error, { text: COMMENT_NOT_SENT }, GONE));
    }
  }

  return { typed, change: (part) => replace({ ...now.current, ...part }), submit: () => void submit() };
}
