import { call, put, select } from 'typed-redux-saga';
import { markSignedIn } from '@/auth/mark-signed-in';
import { AuthService } from '@/auth/service';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { goBack } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { action } from '@/foundation/store/actions';
import { takeRedirectTarget } from '@/startup/redirect-target';
import { PUT_PROFILE_FAILURE, PUT_PROFILE_REQUEST, PUT_PROFILE_SUCCESS } from '../../actions';
import type { ProfileWriteInfo } from '../../records';
import { profileOf } from '../../selectors';
import { UserService } from '../../service';
import { backToSignIn, showFailure } from './back-to-sign-in';
import { enterApp } from './enter-app';

/** @unused Nothing sends its request. */
export const putProfile = () =>
  oneAtATime(PUT_PROFILE_REQUEST, function* ({ payload }) {
    const profile = yield* select(profileOf);
    if (profile) yield* whilePending(save(profile.id, payload.profile));
  });

function* save(userId: number, record: ProfileWriteInfo) {
  const isFirstSignIn = record.firstSignInPut || record.firstSignIn;
  try {
    const profile = yield* call(UserService.putProfile, userId, record);
    yield* put(action(PUT_PROFILE_SUCCESS, { payload: { profile } }));
    if (isFirstSignIn) {
      yield* call(markSignedIn);
      yield* call(AuthService.userLog);
      yield* enterApp((yield* call(takeRedirectTarget)) ?? { name: 'Main' });
    } else if (!record.livesInPut) yield* call(goBack);
  } catch (error) {
    noteFailure(error);
    yield* put(action(PUT_PROFILE_FAILURE));
    const fail = isFirstSignIn ? backToSignIn : showFailure;
    yield* fail('There is an in updating to create user profile.', error);
  }
}
