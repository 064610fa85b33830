import type { Feature } from '@/foundation/store/feature';
import { authSaga, signInSaga } from './flows/roots';
import { auth } from './reducer';
import { authScreens } from './routes';

export const authFeature = {
  reducers: { auth },
  flows: [authSaga, signInSaga],
  screens: authScreens,
} satisfies Feature;
