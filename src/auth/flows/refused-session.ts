import { buffers, eventChannel } from 'redux-saga';
import { call, put, select, take } from 'typed-redux-saga';
import { watchRefusedSession } from '@/foundation/http/refused-session';
import { reset } from '@/foundation/navigation/service';
import type { RootState } from '@/foundation/store/state';
import { SignOutRequest } from '../actions';

/** Somebody whose session the identity server refuses is signed out, and begins again at the intro. */
export function* signOutOnRefusedSession() {
  const refusals = eventChannel<true>((tell) => watchRefusedSession(() => tell(true)), buffers.none());
  try {
    while (true) {
      yield* take(refusals);
      const { auth, user, ui } = yield* select((state: RootState) => state);
      // During start-up nobody is signed in yet.
      if (!auth.isAuthenticated && !user.profile) continue;
      // A sign-out replaces the tabs with the intro, but would leave the sign-up screens open.
      if (!user.profile || !ui.common.userReady) yield* call(() => reset(0, ['IntroPage']));
      yield* put(SignOutRequest());
    }
  } finally {
    refusals.close();
  }
}
