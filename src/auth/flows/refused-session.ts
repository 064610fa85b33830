import { buffers, eventChannel } from 'redux-saga';
import { call, put, select, take } from 'typed-redux-saga';
import { watchRefusedSession } from '@/foundation/http/refused-session';
import { reset } from '@/foundation/navigation/service';
import type { RootState } from '@/foundation/store/state';
import { SignOutRequest } from '../actions';

/** Somebody whose session the identity server refuses is signed out, and begins again at the intro. */
export function* leaveRefusedSession() {
  const refusals = eventChannel<true>((tell) => watchRefusedSession(() => tell(true)), buffers.none());
  try {
    while (true) {
      yield* take(refusals);
      const { auth, user, ui } = yield* select((state: RootState) => state);
      // At a launch nobody has been let in yet.
      if (!auth.isAuthenticated && !user.profile) continue;
      // The tabs give way to the intro by themselves; the steps of a sign-up would stay.
      if (!user.profile || !ui.common.userReady) yield* call(() => reset(0, ['IntroPage']));
      yield* put(SignOutRequest());
    }
  } finally {
    refusals.close();
  }
}
