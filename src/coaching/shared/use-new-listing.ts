import { useStore } from 'react-redux';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAsk } from '@/foundation/flows/ask';
import { clearCoachData } from '@/foundation/storage/coach-draft';
import type { RootState } from '@/foundation/store/state';
import { dispatchSelectGroup } from '@/groups/actions';
import { selectedGroupOf } from '@/groups/selectors';
import { payoutAccountOf } from '@/payments/selectors';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import { continueCreateCoach, prepareNewCoach, removeCoachInProgress } from '../actions';
import { coachingOf } from '../selectors';
import { askForPayout } from './ask-for-payout';

const IN_PROGRESS = {
  headerText: 'In progress',
  text: 'You already have a coach/training creation in progress, do you want to continue?',
  buttonText: 'Continue',
  cancel: true,
  bottomText: 'Discard',
};

const DELETE_DRAFT = {
  headerText: 'Delete?',
  text: 'Are you sure you want to delete your progress?',
  buttonText: 'Delete',
};

interface Settings {
  /** Opens the wizard, or what comes before it. */
  begin: () => void;
  /** Offers to set up a missing payout account first. */
  needsPayout?: boolean;
  /** The user has not chosen a group yet, and is asked for one after a draft was discarded. */
  isOutsideGroup?: boolean;
  /** Called before the app switches to the group of the draft. */
  beforeGroupChange?: () => void;
}

/** For a button that starts a new listing. The device keeps one draft, which must neither be mixed up with the new one nor lost. */
export function useNewListing({ begin, needsPayout = false, isOutsideGroup = false, beforeGroupChange }: Settings) {
  const store = useStore<RootState>();
  const ask = useAsk();
  const act = useAct();
  const discard = useDiscardListing();
  const draftNow = () => coachingOf(store.getState()).coachInProgress;

  const resume = () =>
    act(async () => {
      const draft = draftNow();
      // The draft's coach is a member there, and its players shall find it there.
      const isElsewhere = draft && draft.groupId !== selectedGroupOf(store.getState())?.id;
      if (isElsewhere) {
        beforeGroupChange?.();
        await ask(dispatchSelectGroup(draft.groupId));
      }
      store.dispatch(continueCreateCoach());
    });
  const beginOrResume = () => {
    if (!draftNow()) return begin();
    const onBottomTextPress = () => discard(isOutsideGroup ? begin : undefined);
    store.dispatch(openGlobalConfirmModal({ ...IN_PROGRESS, onPress: resume, onBottomTextPress }));
  };
  return () =>
    act(async () => {
      await ask(prepareNewCoach());
      const lacksPayout = needsPayout && payoutAccountOf(store.getState()) === null;
      if (lacksPayout) store.dispatch(askForPayout(beginOrResume));
      else beginOrResume();
    });
}

/** Deletes the draft, once the user has agreed. */
export function useDiscardListing() {
  const store = useStore<RootState>();
  const confirm = useConfirm();
  return (onDiscarded?: () => void) =>
    confirm({
      ...DELETE_DRAFT,
      act: async () => {
        await clearCoachData();
        store.dispatch(removeCoachInProgress());
        onDiscarded?.();
      },
    });
}
