import { call, put, select } from 'typed-redux-saga';
import { DONE, failed } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { goBack } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { NO_TIME } from '@/foundation/time/zones';
import { GET_PROFILE_REQUEST, PUT_PROFILE_SUCCESS, PUT_USERS_PROFILE_REQUEST } from '../../actions';
import type { ProfileInfo, ProfileUpdateInfo } from '../../records';
import { profileOf } from '../../selectors';
import { UserService } from '../../service';

/** What the profile editor saves. After a failure the user stays there, with all that was typed. */
export const putUsersProfile = () =>
  oneAtATime(PUT_USERS_PROFILE_REQUEST, function* ({ payload, seamless }) {
    const profile = yield* select(profileOf);
    if (!profile) return;
    if (seamless) return yield* save(profile, payload);
    const outcome = yield* whilePending(save(profile, payload));
    if (outcome === DONE) yield* call(goBack);
    return outcome;
  });

/** The profile as the back end holds it after the update. */
const updated = (profile: ProfileInfo, { photo, dateOfBirth, ...update }: ProfileUpdateInfo): ProfileInfo => ({
  ...profile,
  ...update,
  fullname: `${update.firstName} ${update.lastName}`,
  photo: photo?.trim() || null,
  dateOfBirth: dateOfBirth ?? NO_TIME,
});

function* save(profile: ProfileInfo, update: ProfileUpdateInfo) {
  try {
    if (!(yield* call(UserService.putUsersProfile, profile.id, update))) throw new Error('UPDATE PROFILE FAILED');
    // Shown at once, as reading the profile again may fail.
    yield* put(action(PUT_PROFILE_SUCCESS, { payload: { profile: updated(profile, update) } }));
    yield* put(action(GET_PROFILE_REQUEST));
    return DONE;
  } catch (error) {
    noteFailure(error);
    return failed(error);
  }
}
