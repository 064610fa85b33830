import { call, put, select } from 'typed-redux-saga';
import { prefetchHomeEvents } from '@/explore/home-events';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { navigate, whenNavigable } from '@/foundation/navigation/service';
import { noteFailure } from '@/foundation/reporting/faults';
import { getCurrentSignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { afterPause } from '@/foundation/time/pause';
import { GET_MY_GROUPS_REQUEST } from '@/groups/actions';
import { askForTracking, getTrackingStatus } from '@/platform/tracking';
import { GET_PROFILE_SUCCESS, GET_USER_UNREAD_MARK, REGISTER_DEVICE_REQUEST } from '@/user/actions';
import type { ProfileInfo } from '@/user/records';
import { homeOf } from '@/user/selectors';
import { handleSignupStage, isResumable, type ResumableStage } from './resume-signup';

const SIGNUP_RESUMES_AFTER_MS = 500;

/** Lets a signed-in user in, or takes one whose sign-up is unfinished to the step that is missing. */
export function* admitUser(profile: ProfileInfo) {
  if (yield* launchesToHome(profile)) prefetchHomeEvents(profile);
  yield* put(action(GET_MY_GROUPS_REQUEST, { userId: profile.id }));
  yield* put(action(GET_USER_UNREAD_MARK, { userId: profile.id }));
  if (!homeOf(profile)) {
    // Not awaited: at launch the navigator mounts only after this flow has continued.
    void askForHomeLocation(profile);
    return;
  }
  yield* put(action(GET_PROFILE_SUCCESS, { payload: { profile } }));
  const stage = yield* call(getCurrentSignupStage);
  if (stage && isResumable(stage)) {
    yield* resumeSignup(stage);
    return;
  }
  // Clears a stage that has no screen, or it would keep the user in the sign-up at every launch.
  if (stage) yield* call(setCurrentSignupStage, null);
  yield* call(askForTrackingOnce);
  yield* put(action(REGISTER_DEVICE_REQUEST));
}

/** Whether this is a launch whose first screen will be the home screen. */
function* launchesToHome(profile: ProfileInfo) {
  const { appReady } = yield* select(({ ui }: RootState) => ui.common);
  return !appReady && Boolean(homeOf(profile)) && !(yield* call(getCurrentSignupStage));
}

function* resumeSignup(stage: ResumableStage) {
  const { userReady } = yield* select(({ ui }: RootState) => ui.common);
  // The user is already in the sign-up: keep their current screen and what they have entered.
  if (!userReady) return;
  yield* put(action(SET_USER_READY, { ready: false }));
  afterPause(SIGNUP_RESUMES_AFTER_MS, () => handleSignupStage(stage));
}

async function askForHomeLocation({ firstName, lastName, email }: ProfileInfo) {
  await whenNavigable();
  navigate('ConfirmInformation', { firstName, lastName, email: email || '', emailDisabled: !email });
}

async function askForTrackingOnce() {
  try {
    if ((await getTrackingStatus()) === 'not-determined') await askForTracking();
  } catch (error) {
    // The answer changes nothing for the app.
    noteFailure(error);
  }
}
