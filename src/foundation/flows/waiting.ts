import { buffers, type Task } from 'redux-saga';
import { actionChannel, cancel, fork, take } from 'typed-redux-saga';
import type { Action, ActionType } from '@/foundation/store/actions';
import { accept, answering } from './ask';

/**
 * The ways in which a background flow serves the actions of one type, or of several. Each loops for the life of the app. A
 * flow catches the failures of its own steps; one that escapes all the same is reported and costs that one action only.
 * What serves the action is a generator or, where it has nothing to wait for, a plain function. What it returns
 * goes to the screen that awaits the action, if one does.
 */
type Serve<Fields extends object> = (action: Action<Fields>) => unknown;
type Types<Fields extends object> = ActionType<Fields> | ActionType<Fields>[];
type Key = string | number | undefined;

const oneOf = <Fields extends object>(types: Types<Fields>) => {
  const known = new Set<string>([types].flat());
  return (action: Action): action is Action<Fields> => known.has(action.type);
};

/**
 * Serves one action to its end, then listens again. What arrives meanwhile is dropped, also when two flows put the action in
 * the same tick: where each one counts, take `inOrder`.
 */
export function* oneAtATime<Fields extends object>(types: Types<Fields>, serve: Serve<Fields>) {
  while (true) yield* answering(serve, yield* take(oneOf(types)));
}

/** Like `oneAtATime`, but only an action for the same item is dropped: other items are served side by side. */
export function* oneAtATimePer<Fields extends object>(
  types: Types<Fields>,
  itemOf: (action: Action<Fields>) => Key,
  serve: Serve<Fields>,
) {
  yield* perItem(types, itemOf, () => false, serve);
}

/** The newest action wins: a running one is cancelled where it stands. */
export function* newestWins<Fields extends object>(types: Types<Fields>, serve: Serve<Fields>) {
  yield* newestWinsPer(types, () => undefined, serve);
}

/** The newest action for an item wins; actions for other items run on. */
export function* newestWinsPer<Fields extends object>(
  types: Types<Fields>,
  itemOf: (action: Action<Fields>) => Key,
  serve: Serve<Fields>,
) {
  yield* perItem(types, itemOf, () => true, serve);
}

/**
 * For a list that is read page by page: a first page takes the place of whatever still loads, a further one is dropped
 * meanwhile.
 */
export function* pageByPage<Fields extends object>(
  types: Types<Fields>,
  isFirst: (action: Action<Fields>) => boolean,
  serve: Serve<Fields>,
) {
  yield* perItem(types, () => undefined, isFirst, serve);
}

/** Serves every action, one after the other, in the order of their arrival. */
export function* inOrder<Fields extends object>(types: Types<Fields>, serve: Serve<Fields>) {
  const isOne = oneOf(types);
  const joinsQueue = (action: Action) => {
    if (!isOne(action)) return false;
    accept(action);
    return true;
  };
  const waiting = yield* actionChannel<Action<Fields>>(joinsQueue, buffers.expanding());
  while (true) yield* answering(serve, yield* take(waiting));
}

/** Serves every action at once, side by side. */
export function* everyOne<Fields extends object>(types: Types<Fields>, serve: Serve<Fields>) {
  while (true) yield* fork(answering<Action<Fields>>, serve, yield* take(oneOf(types)));
}

/** Serves the first action of an app run and none after it. */
export function* onlyTheFirst<Fields extends object>(types: Types<Fields>, serve: Serve<Fields>) {
  yield* answering(serve, yield* take(oneOf(types)));
}

/** Runs one task per item. While it runs, another action for that item either cancels and replaces it, or is dropped. */
function* perItem<Fields extends object>(
  types: Types<Fields>,
  itemOf: (action: Action<Fields>) => Key,
  replacesRunning: (action: Action<Fields>) => boolean,
  serve: Serve<Fields>,
) {
  const running = new Map<Key, Task>();
  while (true) {
    const action = yield* take(oneOf(types));
    for (const [item, task] of running) if (!task.isRunning()) running.delete(item);
    const item = itemOf(action);
    const older = running.get(item);
    if (older) {
      if (!replacesRunning(action)) continue;
      yield* cancel(older);
    }
    running.set(item, yield* fork(answering<Action<Fields>>, serve, action));
  }
}
