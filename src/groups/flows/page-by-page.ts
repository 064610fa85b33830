import type { Task } from 'redux-saga';
import { cancel, fork, take } from 'typed-redux-saga';
import { safely } from '@/foundation/flows/safely';
import type { Action, ActionType } from '@/foundation/store/actions';

/**
 * A way of waiting for lists that are read page by page: a first page takes the place of whatever still loads, a further one is
 * dropped meanwhile.
 */
export function* pageByPage<Fields extends object>(
  type: ActionType<Fields>,
  isFirst: (request: Action<Fields>) => boolean,
  serve: (request: Action<Fields>) => unknown,
) {
  let loading: Task | undefined;
  while (true) {
    const request = yield* take<Action<Fields>>(type as string);
    if (loading?.isRunning()) {
      if (!isFirst(request)) continue;
      yield* cancel(loading);
    }
    loading = yield* fork(safely<[Action<Fields>]>, serve, request);
  }
}
