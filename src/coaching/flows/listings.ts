import { call, put, select, take } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { newestWins, oneAtATimePer } from '@/foundation/flows/waiting';
import { doOnce } from '@/foundation/http/write-once';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { GET_SELECTED_GROUP_FAILURE, GET_SELECTED_GROUP_SUCCESS, GROUP_IS_LOST } from '@/groups/actions';
import { noticeLostGroup } from '@/groups/membership';
import { openingPhaseOf, selectedGroupOf } from '@/groups/selectors';
import * as does from '../actions';
import { CoachService } from '../service';

/** The selected group, or the one that is being opened, as after a visit to another tab. */
function* openedGroup() {
  while (true) {
    const group = yield* select(selectedGroupOf);
    if (group !== undefined || (yield* select(openingPhaseOf)) !== 'loading') return group;
    yield* take([GET_SELECTED_GROUP_SUCCESS, GET_SELECTED_GROUP_FAILURE, GROUP_IS_LOST]);
  }
}

/** The user may have chosen another group since the running request: the newest one wins. */
export const getGroupCoaches = () =>
  newestWins(does.GET_GROUP_COACHES_REQUEST, function* () {
    const group = yield* openedGroup();
    try {
      const coaches = group && (yield* call(CoachService.getCoachesByGroupId, group.id));
      if (!coaches) throw new Error('There is no list of listings.');
      yield* put(action(does.GET_GROUP_COACHES_SUCCESS, { coaches }));
    } catch (error) {
      noteFailure(error);
      if (group) yield* noticeLostGroup(error, group.id);
      yield* put(action(does.GET_GROUP_COACHES_FAILURE));
    }
  });

/** A second try must not fail because the first one has removed it. */
const removeOnce = (groupId: number, coachId: number) =>
  doOnce({
    send: () => CoachService.removeCoach(groupId, coachId),
    isDone: async () => {
      const left = await CoachService.getCoachesByGroupId(groupId);
      return left.every(({ id }) => id !== coachId);
    },
    whether: 'the listing was removed',
    what: { groupId, coachId },
    isRefund: true,
  });

export const removeCoach = () =>
  oneAtATimePer(
    does.REMOVE_COACH_REQUEST,
    ({ coachId }) => coachId,
    function* ({ coachId, ...request }) {
      const groupId = request.groupId ?? (yield* select(selectedGroupOf))?.id;
      if (!groupId || !coachId) return;
      try {
        yield* call(removeOnce, groupId, coachId);
        yield* put(action(does.REMOVE_COACH_SUCCESS, { coachId }));
        return DONE;
      } catch (error) {
        noteFailure(error);
        yield* put(action(does.REMOVE_COACH_FAILURE));
        return failed(error);
      }
    },
  );
