import { buffers, type Task } from 'redux-saga';
import { actionChannel, call, cancel, fork, take } from 'typed-redux-saga';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import type { Action, ActionType } from '@/foundation/store/actions';

/**
 * The ways in which a background flow serves the actions of one type. Each loops for the life of the app. A flow catches
 * the failures of its own steps; one that escapes all the same is reported here and costs that one action only.
 */
type Serve<Fields extends object> = (action: Action<Fields>) => Iterator<unknown>;
type Key = string | number | undefined;

const next = <Fields extends object>(type: ActionType<Fields>) =>
  take<Action<Fields>>(((action: Action) => action.type === type) as never);

function* safely<Fields extends object>(serve: Serve<Fields>, action: Action<Fields>) {
  try {
    yield* call(serve as never, action as never);
  } catch (error) {
    ErrorReporter.captureException(error);
  }
}

/** Serves one action to its end, then listens again. What arrives meanwhile is dropped. */
export function* oneAtATime<Fields extends object>(type: ActionType<Fields>, serve: Serve<Fields>) {
  while (true) yield* safely(serve, yield* next(type));
}

/** Like `oneAtATime`, but only an action for the same item is dropped: other items are served side by side. */
export function* oneAtATimePer<Fields extends object>(
  type: ActionType<Fields>,
  itemOf: (action: Action<Fields>) => Key,
  serve: Serve<Fields>,
) {
  const running = new Map<Key, Task>();
  while (true) {
    const action = yield* next(type);
    const item = itemOf(action);
    if (!running.get(item)?.isRunning()) running.set(item, yield* fork(safely<Fields>, serve, action));
  }
}

/** The newest action wins: a running one is cancelled where it stands. */
export function* newestWins<Fields extends object>(type: ActionType<Fields>, serve: Serve<Fields>) {
  yield* newestWinsPer(type, () => undefined, serve);
}

/** The newest action for an item wins; actions for other items run on. */
export function* newestWinsPer<Fields extends object>(
  type: ActionType<Fields>,
  itemOf: (action: Action<Fields>) => Key,
  serve: Serve<Fields>,
) {
  const running = new Map<Key, Task>();
  while (true) {
    const action = yield* next(type);
    const item = itemOf(action);
    const older = running.get(item);
    if (older) yield* cancel(older);
    running.set(item, yield* fork(safely<Fields>, serve, action));
  }
}

/** Serves every action, one after the other, in the order of their arrival. */
export function* inOrder<Fields extends object>(type: ActionType<Fields>, serve: Serve<Fields>) {
  const waiting = yield* actionChannel<Action<Fields>>(type as string, buffers.expanding());
  while (true) yield* safely(serve, yield* take(waiting));
}

/** Serves every action at once, side by side. */
export function* everyOne<Fields extends object>(type: ActionType<Fields>, serve: Serve<Fields>) {
  while (true) yield* fork(safely<Fields>, serve, yield* next(type));
}

/** Serves the first action of an app run and none after it. */
export function* onlyTheFirst<Fields extends object>(type: ActionType<Fields>, serve: Serve<Fields>) {
  yield* safely(serve, yield* next(type));
}
