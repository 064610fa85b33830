import { call, put, select } from 'typed-redux-saga';
import { markSignedIn } from '@/auth/mark-signed-in';
import { AuthService } from '@/auth/service';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { action } from '@/foundation/store/actions';
import { takeRedirectTarget } from '@/startup/redirect-target';
import { GET_PROFILE_REQUEST, type NameAndLocation, PUT_USERS_NAME_LOCATION_REQUEST } from '../../actions';
import { profileOf } from '../../selectors';
import { UserService } from '../../service';
import { backToSignIn } from './back-to-sign-in';
import { enterApp } from './enter-app';

/** @unused Nothing sends its request. */
export const putUsersNameLocation = () =>
  oneAtATime(PUT_USERS_NAME_LOCATION_REQUEST, function* ({ payload }) {
    const profile = yield* select(profileOf);
    if (profile) yield* whilePending(save(profile.id, payload));
  });

function* save(userId: number, { firstName, lastName, location }: NameAndLocation) {
  try {
    yield* call(UserService.putUsersName, userId, firstName, lastName);
    yield* call(UserService.putUsersLocation, userId, location);
    yield* put(action(GET_PROFILE_REQUEST));
    yield* call(markSignedIn);
    yield* call(AuthService.userLog);
    yield* enterApp((yield* call(takeRedirectTarget)) ?? { name: 'Main' });
  } catch (error) {
    yield* backToSignIn('There is an error to create user profile.', error);
  }
}
