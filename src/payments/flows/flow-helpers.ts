import { put } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { failed } from '@/foundation/flows/outcome';
import { untilSignOut } from '@/foundation/flows/until';
import { oneAtATime } from '@/foundation/flows/waiting';
import type { Action, ActionType } from '@/foundation/store/actions';

/** Handles one action at a time and cancels it on sign-out, so that no result reaches the next user. */
export const serveUntilSignOut = <Fields extends object>(
  types: ActionType<Fields> | ActionType<Fields>[],
  serve: (action: Action<Fields>) => Generator,
) => oneAtATime(types, untilSignOut(serve));

/** Handles a timeout, dispatches the failure action, and returns the error for the screen to show. */
export function* fail(error: unknown, failure: Action) {
  yield* checkTimeout(error);
  yield* put(failure);
  return failed(error);
}
