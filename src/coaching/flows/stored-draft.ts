import { call, select } from 'typed-redux-saga';
import { getCoachData, setCoachData } from '@/foundation/storage/coach-draft';
import { orElse, quietly } from '@/foundation/storage/quietly';
import { selectedGroupOf } from '@/groups/selectors';
import { profileOf } from '@/user/selectors';
import type { CoachDraft } from '../records';
import { coachingOf } from '../selectors';

/** The device stores one draft, which survives a sign-out. Another user's draft is ignored. */
export function* readDraft() {
  const draft = yield* call(() => orElse(getCoachData<CoachDraft>(), null));
  const profile = yield* select(profileOf);
  return draft?.userId === undefined || draft.userId === profile?.id ? draft : null;
}

/** The group that the wizard's form belongs to. Meanwhile a page on top of the wizard may have selected another one. */
export function* wizardGroup() {
  const { createGroupId } = yield* select(coachingOf);
  return createGroupId ?? (yield* select(selectedGroupOf))?.id;
}

/** Stores the wizard's state. A storage failure is ignored, so that the user can continue. */
export function* writeDraft(change: Partial<CoachDraft> = {}) {
  const { createCoachData: data, createPackages: packages, currentStep, createdCoachId } = yield* select(coachingOf);
  const groupId = yield* wizardGroup();
  const profile = yield* select(profileOf);
  if (!groupId) return;
  const draft = { groupId, userId: profile?.id, data, packages, currentStep, coachId: createdCoachId ?? undefined };
  yield* call(() => quietly(setCoachData({ ...draft, ...change })));
}
