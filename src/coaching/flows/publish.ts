import { call, put, select } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { DONE, failed, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { navigate, popToTop } from '@/foundation/navigation/service';
import { clearCoachData } from '@/foundation/storage/coach-draft';
import { orElse, quietly } from '@/foundation/storage/quietly';
import type { GroupInfo } from '@/groups/records';
import { selectedGroupOf } from '@/groups/selectors';
import * as does from '../actions';
import { coachingOf } from '../selectors';
import { CoachService } from '../service';

export const createCoaching = () =>
  oneAtATime(does.CREATE_COACHING_PACKAGE_REQUEST, function* () {
    const account = yield* select(({ stripe }) => stripe.account);
    const group = yield* select(selectedGroupOf);
    if (!account) {
      // Without a payout account nothing is published. The result page says so, and the draft is kept.
      yield* call(() => navigate('CoachCreated'));
      return TOLD;
    }
    if (!group) return;
    const lost = yield* whilePending(publish(group));
    if (!lost) return failed();
    if (!lost.length) return DONE;
    const text = `These packages could not be saved: ${lost.join(', ')}. Please add them again.`;
    yield* put(openGlobalConfirmModal({ text }));
    return DONE;
  });

/** Returns the names of the packages that could not be saved, or null if the listing itself could not be created. */
function* publish({ id: groupId, slug: groupSlug }: GroupInfo) {
  const { createCoachData, createPackages } = yield* select(coachingOf);
  const coachId = yield* call(() => orElse(CoachService.createCoaching(groupId, createCoachData), null));
  if (!coachId) return null;

  // The listing now exists. The draft must be removed even if a later step fails, or it could be published twice.
  const lost: string[] = [];
  for (const request of createPackages)
    if (!(yield* call(() => orElse(CoachService.createPackage(coachId, request), null)))) lost.push(request.name);
  const coach = yield* call(() => orElse(CoachService.getCoachById(groupId, coachId), null));
  yield* call(popToTop);
  // The back end also accepts the id in place of the slug.
  yield* call(() => navigate('CoachCreated', { coachSlug: coach?.slug ?? String(coachId), groupSlug }));
  yield* call(() => quietly(clearCoachData()));
  yield* put(does.removeCoachInProgress());
  yield* put(does.getGroupCoaches());
  return lost;
}
