import type { Middleware } from 'redux';
import { CONNECT_CHATSERVER_FAILURE } from '@/chat/actions';
import { APP_START_REQUEST, CHECK_FOR_UPDATE, UPDATE_NET_INFO } from '@/foundation/common/actions';
import { SET_APP_READY } from '@/foundation/common/app-state-actions';
import type { Action } from '@/foundation/store/actions';

/**
 * The actions that are dispatched before a signed-out user sees the first screen. A feature's `laterFlows` may not be
 * running yet when they arrive, so none of those flows may depend on them.
 */
const STARTUP_ACTIONS: string[] = [
  CHECK_FOR_UPDATE,
  APP_START_REQUEST,
  UPDATE_NET_INFO,
  SET_APP_READY,
  CONNECT_CHATSERVER_FAILURE,
];

/**
 * Middleware that calls `start` once, just before the first action that is not in the list above. It must come before
 * the saga middleware, so that the flows started by `start` receive that action too.
 */
export function laterFlowsMiddleware(start: () => void): Middleware {
  let isStarted = false;
  return () => (next) => (action) => {
    if (!isStarted && !STARTUP_ACTIONS.includes((action as Action).type)) {
      isStarted = true;
      start();
    }
    return next(action);
  };
}
