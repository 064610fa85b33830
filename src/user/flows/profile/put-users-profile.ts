import { call, put, select } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { goBack } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { GET_PROFILE_REQUEST, PUT_USERS_PROFILE_REQUEST } from '../../actions';
import type { ProfileUpdateInfo } from '../../records';
import { profileOf } from '../../selectors';
import { UserService } from '../../service';

/** What the profile editor saves. After a failure the user stays there, with all that was typed. */
export const putUsersProfile = () =>
  oneAtATime(PUT_USERS_PROFILE_REQUEST, function* ({ payload, seamless }) {
    const profile = yield* select(profileOf);
    if (!profile) return;
    if (seamless) return yield* save(profile.id, payload);
    const outcome = yield* whilePending(save(profile.id, payload));
    if (outcome === DONE) yield* call(goBack);
    return outcome;
  });

function* save(userId: number, update: ProfileUpdateInfo) {
  try {
    if (!(yield* call(UserService.putUsersProfile, userId, update))) throw new Error('UPDATE PROFILE FAILED');
    yield* put(action(GET_PROFILE_REQUEST));
    return DONE;
  } catch (error) {
    noteFailure(error);
    return failed(error);
  }
}
