import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { doubtAbout } from '@/foundation/http/failure';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { profileOf } from '@/user/selectors';
import { KEEP_UNSENT_COMMENT, TAKE_UNSENT_COMMENTS } from '../../actions';
import type { TypedComment } from '../../records';
import { isSendable, NOTHING_TYPED, restoreUnsent } from './typed-comment';

export interface CommentField {
  typed: TypedComment;
  change: (part: Partial<TypedComment>) => void;
  submit: () => void;
}

/**
 * The state of a comment input. It is cleared on submit, and the comment is restored if `send` rejects: at once or, if
 * the user has left the screen, the next time an input with the same `place` mounts.
 */
export function useTypedComment(
  place: string,
  send: (comment: TypedComment) => Promise<unknown>,
  start = NOTHING_TYPED,
): CommentField {
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const isOpen = useRef(false);
  const [typed, setTyped] = useState(start);
  // State only updates on the next render. The ref updates at once, so a double press does not send twice.
  const now = useRef(typed);
  const replace = useCallback((next: TypedComment) => {
    now.current = next;
    setTyped(next);
  }, []);

  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const unsent = useAppSelector(({ ui }) => ui.board.unsentComments[place]);
  useEffect(() => {
    if (!unsent) return;
    dispatch(action(TAKE_UNSENT_COMMENTS, { place }));
    replace(unsent.reduceRight((later, comment) => restoreUnsent(comment, later), now.current));
  }, [unsent, place, dispatch, replace]);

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
      // A user who has left the screen doesn't see the text come back. One who does would take the comment for unsent.
      if (!isOpen.current || doubtAbout(error)) dispatch(openGlobalFailModal(error));
    }
  }

  return { typed, change: (part) => replace({ ...now.current, ...part }), submit: () => void submit() };
}
