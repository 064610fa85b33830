import { call, put, select } from 'typed-redux-saga';
import { DONE } from '@/foundation/flows/outcome';
import { inOrder, oneAtATime } from '@/foundation/flows/waiting';
import { navigate } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { selectedGroupOf } from '@/groups/selectors';
import * as does from '../actions';
import { INITIAL_COACH_DATA } from '../initial-coach-data';
import type { CoachDraft } from '../records';
import { coachingOf } from '../selectors';
import { readDraft, writeDraft } from './stored-draft';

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

export const checkInProgress = () =>
  oneAtATime(does.CHECK_COACH_IN_PROGRESS_REQUEST, function* () {
    const draft = yield* readDraft();
    if (draft) yield* put(action(does.CHECK_COACH_IN_PROGRESS_SUCCESS, { payload: draft }));
  });

/** Resumes the draft. All steps up to the current one are pushed, so that the user can go back through them. */
export const continueCreateCoach = () =>
  oneAtATime(does.CONTINUE_CREATE_COACH, function* () {
    const draft = yield* readDraft();
    if (!draft) return;
    // A listing that was managed before must not get the packages of the new one.
    yield* put(does.clearCurrentCoach());
    const currentStep = yield* restoreDraft(draft);
    for (const step of STEPS.slice(0, currentStep)) yield* call(() => navigate(step));
    if (currentStep === STEPS.length) yield* call(() => navigate(PREVIEW));
  });

/** The first step may be opened while a draft is stored. Form and packages must then come from that one draft. */
export const loadCoachDraft = () =>
  inOrder(does.LOAD_COACH_DRAFT, function* () {
    const draft = yield* readDraft();
    const { createCoachData } = yield* select(coachingOf);
    if (draft && createCoachData === INITIAL_COACH_DATA) yield* restoreDraft(draft);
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
  yield* put(action(does.NAVIGATE_COACHING_STEP_SUCCESS, restored));
  return restored.currentStep;
}

export const navigateNextStep = () =>
  oneAtATime(does.NAVIGATE_COACHING_STEP_REQUEST, function* ({ data, currentStep: completed }) {
    const group = yield* select(selectedGroupOf);
    if (!group) return;
    const { createPackages: packages } = yield* select(coachingOf);
    const currentStep = completed + 1;
    yield* put(action(does.NAVIGATE_COACHING_STEP_SUCCESS, { groupId: group.id, data, currentStep }));
    yield* writeDraft({ data, packages, currentStep });
    yield* call(() => navigate(screenAfter(completed, packages.length > 0)));
    return DONE;
  });

/**
 * The payout method of step 5 is asked for only when a draft is resumed. The form for the first package, step 6, is
 * skipped by a draft that has packages.
 */
function screenAfter(completed: number, hasPackages: boolean) {
  if (completed < 4) return STEPS[completed] ?? PREVIEW;
  return hasPackages ? PREVIEW : 'CreateTrainingStep6';
}
