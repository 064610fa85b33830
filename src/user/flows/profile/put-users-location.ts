import { call, put, select } from 'typed-redux-saga';
import { AuthService } from '@/auth/service';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { noteFailure } from '@/foundation/reporting/faults';
import { setLocationSelected } from '@/foundation/storage/hints';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { takeRedirectTarget } from '@/startup/redirect-target';
import { GET_PROFILE_REQUEST, PUT_USERS_LOCATION_REQUEST } from '../../actions';
import type { UserLocationInfo } from '../../records';
import { UserService } from '../../service';
import { backToSignIn, showFailure } from './back-to-sign-in';
import { enterApp } from './enter-app';

/** Saves the home city, as the last step of a sign-up. */
export const putUsersLocation = () =>
  oneAtATime(PUT_USERS_LOCATION_REQUEST, ({ payload }) => whilePending(saveHome(payload)));

const FAILED = 'There is an error in updating your location.';

function* saveHome(home: UserLocationInfo) {
  try {
    const { id } = yield* call(UserService.getProfile);
    yield* save(id, home);
  } catch (error) {
    noteFailure(error);
    // Nothing has been sent yet: the user stays on the page and can try again.
    yield* showFailure(FAILED, error);
  }
}

function* save(userId: number, home: UserLocationInfo) {
  const groups = yield* select(({ group }: RootState) => group.myGroups);
  try {
    yield* call(UserService.putUsersLocation, userId, home);
    yield* put(action(GET_PROFILE_REQUEST));
    yield* call(AuthService.userLog);
    const target = yield* call(takeRedirectTarget);
    yield* enterApp(target ?? { name: groups?.length === 0 ? 'RecommendedGroups' : 'Main' });
    if (!target) yield* call(setLocationSelected, true);
  } catch (error) {
    yield* backToSignIn(FAILED, error);
  }
}
