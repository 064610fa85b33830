import type { Feature } from '@/foundation/store/feature';
import { authSaga, signInSaga } from './flows/roots';
import { auth } from './reducer';

export const authFeature = { reducers: { auth }, flows: [authSaga, signInSaga] } satisfies Feature;
