import { call, race, take } from 'typed-redux-saga';
import type { ActionType } from '@/foundation/store/actions';
import { ENDED } from './outcome';

/** Wraps a generator so that it is cancelled when one of these actions is dispatched. */
export const until =
  (...ends: ActionType[]) =>
  <Given extends unknown[]>(work: (...given: Given) => Generator) =>
    function* workOrEnd(...given: Given) {
      const [result, end] = yield* race([call(work, ...given), take(ends)]);
      return end ? ENDED : result;
    };
