import { buffers, eventChannel } from 'redux-saga';
import { call, put, select, take } from 'typed-redux-saga';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { watchRefusedSession } from '@/foundation/http/refused-session';
import { reset } from '@/foundation/navigation/service';
import type { RootState } from '@/foundation/store/state';
import { SIGN_OUT, SignOutRequest } from '../actions';
import { forgetOnPhone } from './sign-out';

const SESSION_ENDED = openGlobalConfirmModal({
  headerText: 'You have been logged out',
  text: 'Your session has ended. Please log in again.',
  buttonText: 'Ok',
});

/** Somebody whose session the identity server refuses is signed out, begins again at the intro, and is told why. */
export function* signOutOnRefusedSession() {
  const refusals = eventChannel<true>((tell) => watchRefusedSession(() => tell(true)), buffers.none());
  try {
    while (true) {
      yield* take(refusals);
      const { auth, user, ui } = yield* select((state: RootState) => state);
      // At the start of the app nobody is signed in yet.
      if (!auth.isAuthenticated && !user.profile) {
        yield* call(forgetOnPhone, null);
        yield* put(SESSION_ENDED);
        continue;
      }
      // A sign-out replaces the tabs with the intro, but would leave the sign-up screens open.
      if (!user.profile || !ui.common.userReady) yield* call(() => reset(0, ['IntroPage']));
      yield* put(SignOutRequest());
      yield* take(SIGN_OUT);
      yield* put(SESSION_ENDED);
    }
  } finally {
    refusals.close();
  }
}
