/** What a case can do once its route is open. This file serves the run as a phone, `steps.web.ts` the browser. */
import { waitFor as retry } from '@testing-library/react-native/pure';
import { PATIENCE } from '../phones/steps';

export { chooseTab, longPress, press, sees, type } from '../phones/steps';

/** Tries until it no longer throws. */
export const waitFor = <Value>(attempt: () => Value) => retry(attempt, PATIENCE);
