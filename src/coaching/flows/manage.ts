import { call, put, race, select, take } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { untilSignOut } from '@/foundation/flows/until';
import { newestWins, oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { pop, push } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { orElse } from '@/foundation/storage/quietly';
import { type Action, action } from '@/foundation/store/actions';
import type { GroupInfo } from '@/groups/records';
import { selectedGroupOf } from '@/groups/selectors';
import * as does from '../actions';
import { mapCoachData } from '../map-coach-data';
import type { CoachFormData, CoachInfo } from '../records';
import { coachingOf } from '../selectors';
import { CoachService } from '../service';
import { STEPS } from './wizard';

/** Loads the listing to manage. Clearing the listing cancels the request, so a late response cannot bring it back. */
export const getManageCoach = () =>
  newestWins(
    does.GET_CURRENT_COACH_REQUEST,
    untilSignOut(function* ({ coachId }: Action<{ coachId: number | string }>) {
      yield* race([call(load, coachId), take(isListingCleared)]);
    }),
  );

const isListingCleared = ({ type, coach }: Partial<ReturnType<typeof does.clearCurrentCoach>>) =>
  type === does.GET_CURRENT_COACH_SUCCESS && coach === null;

function* load(coachId: number | string) {
  const group = yield* select(selectedGroupOf);
  const coach = group && coachId && (yield* call(() => orElse(read(group, coachId), null)));
  yield* put(coach ? action(does.GET_CURRENT_COACH_SUCCESS, { coach }) : action(does.GET_CURRENT_COACH_FAILURE));
}

/** A link names the listing by its slug. */
const read = (group: GroupInfo, coachId: number | string) =>
  typeof coachId === 'string'
    ? CoachService.getCoachBySlug(group.slug, coachId)
    : CoachService.getCoachById(group.id, coachId);

/** The last step of the form that changes a published listing. */
const LAST_EDIT_STEP = 4;

export const navigateEditCoach = () =>
  oneAtATime(does.EDIT_COACH_PROFILE_REQUEST, function* ({ data, currentStep: completed }) {
    const group = yield* select(selectedGroupOf);
    const { selectedCoach } = yield* select(coachingOf);
    const next = STEPS[completed];
    if (!data || !group || !selectedCoach || !next) return;
    if (completed === LAST_EDIT_STEP) return yield* whilePending(saveProfile(group, selectedCoach, data));
    yield* put(action(does.EDIT_COACH_PROFILE_SUCCESS, { coach: data }));
    // Pushed, because the wizard of a new listing may still be open below.
    yield* call(() => push(next, { edit: true }));
    return DONE;
  });

function* saveProfile(group: GroupInfo, { id, isActive }: CoachInfo, data: CoachFormData) {
  try {
    yield* call(CoachService.updateCoach, group.id, id, { ...data, isActive });
    yield* call(pop, LAST_EDIT_STEP);
    yield* reload(id);
    return DONE;
  } catch (error) {
    noteFailure(error);
    return failed(error);
  }
}

export const setCoachActive = () =>
  oneAtATime(does.SET_COACH_ACTIVE_REQUEST, function* ({ active }) {
    const group = yield* select(selectedGroupOf);
    const { selectedCoach } = yield* select(coachingOf);
    if (!group || !selectedCoach) return;
    const { id } = selectedCoach;
    yield* put(action(does.SET_COACH_ACTIVE_SUCCESS));
    try {
      yield* call(CoachService.updateCoach, group.id, id, { ...mapCoachData(selectedCoach), isActive: active });
      yield* reload(id);
      return DONE;
    } catch (error) {
      noteFailure(error);
      if (yield* isManaged(id)) yield* put(action(does.SET_COACH_ACTIVE_FAILURE, { active: !active }));
      return failed(error);
    }
  });

/** The user may have left the listing, or opened another one, while it was being saved. */
function* isManaged(coachId: number) {
  const { selectedCoach } = yield* select(coachingOf);
  return selectedCoach?.id === coachId;
}

/** Reloads the managed listing and the group's list after a save. */
function* reload(coachId: number) {
  if (yield* isManaged(coachId)) yield* put(does.getCurrentCoachRequest(coachId));
  yield* put(does.getGroupCoaches());
}
