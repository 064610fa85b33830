import { all } from 'typed-redux-saga';
import type { Flow } from '@/foundation/store/feature';
import { safely } from './safely';

/**
 * Makes a flow root: it starts its flows side by side, in their order, and lives as long as they do. A flow that fails is
 * reported and ends alone.
 */
export const flowRoot = (...flows: Flow[]) =>
  function* root() {
    yield* all(flows.map((flow) => safely<[]>(flow)));
  };
