import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { NothingToTell } from '@/foundation/flows/outcome';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { COMMENT_NOT_SENT } from '@/foundation/text/messages';
import { sayAloud } from '@/platform/say-aloud';
import { useKeptDraft } from '@/ui/form/use-kept-draft';
import { CHANGE_UNSENT_COMMENTS } from '../actions';
import type { BoardCommentInfo, TypedComment } from '../records';
import { atOpening, isBlank, isSendable, NOTHING_TYPED, withTyped } from './typed-comment';

const GONE = 'What you commented on is no longer available.';

export interface CommentField {
  typed: TypedComment;
  change: (part: Partial<TypedComment>) => void;
  answer: (target: BoardCommentInfo) => void;
  submit: () => void;
}

/**
 * The state of a comment field. Each field has a `place` of its own, such as "event-12", under which its text is kept until the
 * user signs out. So nobody is asked before leaving the screen. The field is cleared on submit. If `send` rejects, the comment
 * comes back once the field is empty: it may have arrived all the same, so it must not be mixed with the next one.
 */
export function useTypedComment(
  place: string,
  send: (comment: TypedComment) => Promise<unknown>,
  target?: BoardCommentInfo,
): CommentField {
  const store = useStore<RootState>();
  const typed = useAppSelector(({ ui }) => ui.board.unsentComments[place]?.[0]) ?? NOTHING_TYPED;
  // A double press comes before the next render, so what acts reads the store.
  const unsent = () => store.getState().ui.board.unsentComments[place] ?? [];
  const replace = (comments: TypedComment[]) =>
    void store.dispatch(action(CHANGE_UNSENT_COMMENTS, { byPlace: { [place]: comments } }));

  useKeptDraft(() => unsent().some(isSendable));
  const open = useEffectEvent(() => {
    if (target || unsent().length) replace(atOpening(unsent(), target));
  });
  useEffect(() => open(), []);

  function change(part: Partial<TypedComment>) {
    const [typed = NOTHING_TYPED, ...waiting] = unsent();
    replace(withTyped(waiting, { ...typed, ...part, hasFailed: false }));
  }

  const answer = (target: BoardCommentInfo) =>
    isBlank(unsent()[0] ?? NOTHING_TYPED) ? replace(atOpening(unsent(), target)) : change({ target });

  async function submit() {
    const [comment, ...waiting] = unsent();
    if (!comment || !isSendable(comment)) return;
    replace(withTyped(waiting, NOTHING_TYPED));
    try {
      await send(comment);
      sayAloud('Your comment was sent.');
    } catch (error) {
      noteFailure(error);
      // Its writer has signed out.
      if (error instanceof NothingToTell) return;
      const [typed = NOTHING_TYPED, ...waiting] = unsent();
      replace(withTyped([...waiting, { ...comment, hasFailed: true }], typed));
      store.dispatch(openGlobalFailModal(error, { text: COMMENT_NOT_SENT }, GONE));
    }
  }

  return { typed, change, answer, submit: () => void submit() };
}
