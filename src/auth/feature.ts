/*
 * Bundles the reducer, flows and screens of sign-in for the store and navigation. `laterFlows` is
 * a function, so its list is built when called.
 */
import type { Feature } from '@/foundation/store/feature';
import { init, initFlow } from '@/startup/init';
import { signOutOnRefusedSession } from './flows/refused-session';
import { authSaga, signInSaga } from './flows/roots';
import { auth } from './reducer';
import { authScreens } from './routes';

export const authFeature = {
  reducers: { auth },
  flows: [init, initFlow, signOutOnRefusedSession],
  laterFlows: () => [authSaga, signInSaga],
  screens: authScreens,
} satisfies Feature;
