import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { profileOf } from '@/user/selectors';
import { KEEP_UNSENT_COMMENT, TAKE_UNSENT_COMMENTS } from '../../actions';
import type { TypedComment } from '../../records';
import { isSendable, NOTHING_TYPED, takeBack } from './typed-comment';

export interface CommentField {
  typed: TypedComment;
  change: (part: Partial<TypedComment>) => void;
  submit: () => void;
}

/**
 * The content of a comment field. It empties as soon as its comment is on the way, and gets it back when `send` rejects: at once
 * or, where the user has left meanwhile, when the field named by `place` is next opened.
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
  // Ahead of the state, which changes only with the next render: a second press must find the field empty.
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
    replace(unsent.reduceRight((later, comment) => takeBack(comment, later), now.current));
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
      // A user who has left the screen doesn't see the text come back, and needs a message.
      if (!isOpen.current) dispatch(openGlobalFailModal());
    }
  }

  return { typed, change: (part) => replace({ ...now.current, ...part }), submit: () => void submit() };
}
