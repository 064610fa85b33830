import { call, put, select, take } from 'typed-redux-saga';
import { DONE } from '@/foundation/flows/outcome';
import { inOrder, oneAtATime } from '@/foundation/flows/waiting';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { selectedGroupOf } from '@/groups/selectors';
import { getStripeAccount, STRIPE_ACCOUNT_READ_ENDED } from '@/payments/actions';
import { payoutAccountOf } from '@/payments/selectors';
import * as does from '../actions';
import { INITIAL_COACH_DATA } from '../initial-coach-data';
import type { CoachDraft } from '../records';
import { coachingOf } from '../selectors';
import { readDraft, wizardGroup, writeDraft } from './stored-draft';

/** The wizard's screens, in their order; the preview of the packages follows them. */
export const STEPS = [
  'CreateTrainingStep1',
  'CreateTrainingStep2',
  'CreateTrainingStep3',
  'CreateTrainingStep4',
  'CreateTrainingStep5',
  'CreateTrainingStep6',
] as const;
const PREVIEW = 'CreateTrainingReview';

export const checkInProgress = () => oneAtATime(does.CHECK_COACH_IN_PROGRESS_REQUEST, findDraft);

function* findDraft() {
  const draft = yield* readDraft();
  if (draft) yield* put(action(does.CHECK_COACH_IN_PROGRESS_SUCCESS, { payload: draft }));
}

export const prepareNewCoach = () =>
  oneAtATime(does.PREPARE_NEW_COACH, function* () {
    yield* findDraft();
    yield* knowPayoutAccount();
    return DONE;
  });

/** That no account is known may be due to a failed read, so it is read again before it counts as none. */
export function* knowPayoutAccount() {
  if (yield* select(payoutAccountOf)) return;
  yield* put(getStripeAccount());
  yield* take(STRIPE_ACCOUNT_READ_ENDED);
}

/** Resumes the draft. All steps up to the current one are pushed, so that the user can go back through them. */
export const continueCreateCoach = () =>
  oneAtATime(does.CONTINUE_CREATE_COACH, function* () {
    const draft = yield* readDraft();
    if (!draft) return;
    if (draft.coachId) {
      yield* put(action(does.NAVIGATE_COACHING_STEP_SUCCESS, draft));
      yield* call(() => navigate(PREVIEW));
      return;
    }
    const currentStep = yield* restoreDraft(draft);
    for (const step of STEPS.slice(0, currentStep)) yield* call(() => navigate(step));
    if (currentStep === STEPS.length) yield* call(() => navigate(PREVIEW));
  });

/** The first step may be opened while a draft is stored. Form and packages must then both come from this draft. */
export const loadCoachDraft = () =>
  inOrder(does.LOAD_COACH_DRAFT, function* () {
    const draft = yield* readDraft();
    const { createCoachData, createPackages, createGroupId, currentStep } = yield* select(coachingOf);
    const isStarted = createCoachData !== INITIAL_COACH_DATA;
    if (draft && !draft.coachId && !isStarted) yield* restoreDraft(draft);
    if (isStarted && createGroupId !== null)
      yield* restoreDraft({ data: createCoachData, packages: createPackages, groupId: createGroupId, currentStep });
    return DONE;
  });

/** Loads a draft into the wizard, and returns the step to continue with. */
function* restoreDraft({ data, packages, groupId, currentStep }: CoachDraft) {
  const group = yield* select(selectedGroupOf);
  // The draft's coach belongs to the draft's group. In another group the user must choose a coach again.
  const restored =
    group && group.id !== groupId
      ? { groupId: group.id, data: { ...data, memberId: null, name: '' }, packages, currentStep: 1 }
      : { groupId, data, packages, currentStep };
  yield* put(action(does.NAVIGATE_COACHING_STEP_SUCCESS, { ...restored, coachId: null }));
  return restored.currentStep;
}

export const navigateNextStep = () =>
  oneAtATime(does.NAVIGATE_COACHING_STEP_REQUEST, function* ({ data, currentStep: completed }) {
    const selected = yield* select(selectedGroupOf);
    // Only the first step, which names the coach, decides on the group.
    const groupId = completed === 1 ? selected?.id : yield* wizardGroup();
    if (!groupId) return;
    yield* put(action(does.NAVIGATE_COACHING_STEP_SUCCESS, { groupId, data, currentStep: completed + 1 }));
    yield* writeDraft();
    const { createPackages } = yield* select(coachingOf);
    yield* call(() => navigate(screenAfter(completed, createPackages.length > 0)));
    return DONE;
  });

/** What is kept must survive a restart too, once there is a stored draft. */
export const keepStep = () =>
  inOrder(does.KEEP_COACHING_STEP, function* ({ edit }) {
    if (!edit && (yield* readDraft())) yield* writeDraft();
  });

/**
 * The payout method of step 5 is asked for only when a draft is resumed. The form for the first package, step 6, is
 * skipped by a draft that has packages.
 */
function screenAfter(completed: number, hasPackages: boolean) {
  if (completed < 4) return STEPS[completed] ?? PREVIEW;
  return hasPackages ? PREVIEW : 'CreateTrainingStep6';
}
