import type { Middleware } from 'redux';
import { CONNECT_CHATSERVER_FAILURE } from '@/chat/actions';
import { APP_START_REQUEST, CHECK_FOR_UPDATE, UPDATE_NET_INFO } from '@/foundation/common/actions';
import { SET_APP_READY } from '@/foundation/common/app-state-actions';
import type { Action } from '@/foundation/store/actions';

/** All that happens until a signed-out user sees the first screen. */
const UP_TO_FIRST_SCREEN: string[] = [
  CHECK_FOR_UPDATE,
  APP_START_REQUEST,
  UPDATE_NET_INFO,
  SET_APP_READY,
  CONNECT_CHATSERVER_FAILURE,
];

/** Runs `start` once, just before the store takes the first action that goes beyond that: flows that it starts miss none. */
export function beforeFirstUse(start: () => void): Middleware {
  let isStarted = false;
  return () => (next) => (action) => {
    if (!isStarted && !UP_TO_FIRST_SCREEN.includes((action as Action).type)) {
      isStarted = true;
      start();
    }
    return next(action);
  };
}
