import { call, put } from 'typed-redux-saga';
import { openGlobalFailModal } from '@/foundation/common/actions';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { statusOf } from '@/foundation/http/failure';
import { navigate, navigateWhenAvailable, reset } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { setLocationSelected } from '@/foundation/storage/hints';
import { SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { action } from '@/foundation/store/actions';
import { GET_MY_GROUPS_REQUEST } from '@/groups/actions';
import { firstLoads } from '@/startup/first-loads';
import { takeRedirectTarget } from '@/startup/redirect-target';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import type { ProfileInfo } from '@/user/records';
import { UserService } from '@/user/service';
import { SIGN_IN_SUCCESS } from '../../actions';
import { turnPushOn } from '../push-messages';

/** Runs after every sign-in: stores the profile and opens the tabs or, for a new user, the topics screen. */
export const signInSuccess = () =>
  oneAtATime(SIGN_IN_SUCCESS, function* (signIn) {
    const profile = signIn.profile ?? (yield* whilePending(readProfile(signIn.entered)));
    if (!profile) {
      // A sign-up keeps the tabs closed. They must open if the profile can be read later, as when the network is back.
      yield* put(action(SET_USER_READY, { ready: true }));
      return;
    }
    if (signIn.firstTime) yield* beginSignUpSteps(profile);
    else yield* openApp(profile);
  });

function* readProfile(entered = { firstName: '', lastName: '', email: '' }) {
  try {
    return yield* call(UserService.getProfile);
  } catch (failure) {
    noteFailure(failure);
    if (statusOf(failure) === 404) {
      navigate('ConfirmInformation', { ...entered, emailDisabled: true });
    } else yield* put(openGlobalFailModal());
    return null;
  }
}

function* beginSignUpSteps(profile: ProfileInfo) {
  yield* load(profile);
  yield* call(setCurrentSignupStage, SignupStage.Topics);
  // No way leads back to the form: its account exists now.
  reset(0, ['UserTopics']);
}

function* openApp(profile: ProfileInfo) {
  // A sign-up stage left over on this device would keep the tabs from opening.
  yield* call(setCurrentSignupStage, null);
  yield* put(action(SET_USER_READY, { ready: true }));
  yield* load(profile);
  yield* call(setLocationSelected, false);
  const target = yield* call(takeRedirectTarget);
  if (target) navigateWhenAvailable(target.name, target.params);
  yield* turnPushOn(profile.id);
}

function* load(profile: ProfileInfo) {
  yield* put(action(GET_PROFILE_SUCCESS, { payload: { profile } }));
  yield* put(action(GET_MY_GROUPS_REQUEST, { userId: profile.id }));
  yield* firstLoads();
}
