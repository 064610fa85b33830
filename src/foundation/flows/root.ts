import { all } from 'typed-redux-saga';
import type { Flow } from '@/foundation/store/feature';
import { safely } from './safely';

/**
 * Makes a root saga that runs these flows concurrently. A flow that throws is reported and does not stop the others.
 */
export const flowRoot = (...flows: Flow[]) =>
  function* root() {
    yield* all(flows.map((flow) => safely<[]>(flow)));
  };
