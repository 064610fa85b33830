import { call, select } from 'typed-redux-saga';
import { getCoachData, setCoachData } from '@/foundation/storage/coach-draft';
import { orElse, quietly } from '@/foundation/storage/quietly';
import { selectedGroupOf } from '@/groups/selectors';
import { profileOf } from '@/user/selectors';
import type { CoachDraft } from '../records';

/** The device stores one draft, which survives a sign-out. Another user's draft is ignored. */
export function* readDraft() {
  const draft = yield* call(() => orElse(getCoachData<CoachDraft>(), null));
  const profile = yield* select(profileOf);
  return draft?.userId === undefined || draft.userId === profile?.id ? draft : null;
}

/** Stores the wizard's state for the selected group. A storage failure is ignored, so that the user can continue. */
export function* writeDraft(draft: Pick<CoachDraft, 'data' | 'packages' | 'currentStep'>) {
  const group = yield* select(selectedGroupOf);
  const profile = yield* select(profileOf);
  if (group) yield* call(() => quietly(setCoachData({ ...draft, groupId: group.id, userId: profile?.id })));
}
