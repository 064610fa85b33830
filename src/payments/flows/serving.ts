import { put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { failed } from '@/foundation/flows/outcome';
import { untilSignOut } from '@/foundation/flows/until';
import { oneAtATime } from '@/foundation/flows/waiting';
import type { Action, ActionType } from '@/foundation/store/actions';

/** One at a time; a sign-out ends what is under way, so that nothing of it reaches the next user. */
export const forUser = <Fields extends object>(
  types: ActionType<Fields> | ActionType<Fields>[],
  serve: (action: Action<Fields>) => Generator,
) => oneAtATime(types, untilSignOut(serve));

/** Raises the curtain at a time-out, puts the failure action, and leaves it to the screen to tell the user. */
export function* fail(error: unknown, failure: Action) {
  yield* checkTimeout(error);
  yield* put(failure);
  return failed(error);
}
