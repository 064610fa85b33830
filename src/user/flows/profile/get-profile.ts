import { call, put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { newestWins } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import { GET_MY_GROUPS_REQUEST } from '@/groups/actions';
import { GET_PROFILE_REQUEST, GET_PROFILE_SUCCESS } from '../../actions';
import { UserService } from '../../service';

/** A new request usually follows a save, so it cancels a running one, whose response would be stale. */
export const getProfile = () => newestWins(GET_PROFILE_REQUEST, read);

function* read() {
  try {
    const profile = yield* call(UserService.getProfile);
    yield* put(action(GET_PROFILE_SUCCESS, { payload: { profile } }));
    yield* put(action(GET_MY_GROUPS_REQUEST, { userId: profile.id }));
  } catch (error) {
    yield* checkTimeout(error);
  }
}
