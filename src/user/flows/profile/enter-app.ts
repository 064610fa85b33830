import { call, put } from 'typed-redux-saga';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { navigateWhenAvailable } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { init } from '@/startup/init';
import type { Target } from '@/startup/redirect-target';

/** Switches to the tabs and opens the target, whose route exists only once they are mounted. */
export function* enterApp({ name, params }: Target) {
  yield* put(action(SET_USER_READY, { ready: true }));
  yield* call(init);
  yield* call(() => navigateWhenAvailable(name, params));
}
