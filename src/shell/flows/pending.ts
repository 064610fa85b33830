import { put, select } from 'typed-redux-saga';
import {
  DECREASE_PENDING_COUNT,
  INCREASE_PENDING_COUNT,
  PENDING_END,
  PENDING_OFF,
  PENDING_ON,
  PENDING_START,
} from '@/foundation/common/actions';
import { inOrder } from '@/foundation/flows/waiting';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';

// Queued, so that no action is dropped when several flows dispatch in the same tick: a lost PENDING_END would leave the
// spinner on forever.

export const pendingStart = () =>
  inOrder(PENDING_START, function* () {
    yield* put(action(INCREASE_PENDING_COUNT));
    yield* put(action(PENDING_ON));
  });

export const pendingEnd = () =>
  inOrder(PENDING_END, function* () {
    const before = yield* select((state: RootState) => state.common.pendingCount);
    yield* put(action(DECREASE_PENDING_COUNT));
    if (before <= 1) yield* put(action(PENDING_OFF));
  });
