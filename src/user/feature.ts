/*
 * Gathers the user reducers, flows and screens into one object; `satisfies` checks it against
 * `Feature` without widening its own type.
 */
import type { Feature } from '@/foundation/store/feature';
import { user as userEntities } from './entity-reducer';
import { userSaga, usersSaga } from './flows/roots';
import { user } from './reducer';
import { userScreens } from './routes';
import { user as userUi } from './ui-reducer';

export const userFeature = {
  reducers: { user },
  entities: { user: userEntities },
  ui: { user: userUi },
  laterFlows: () => [userSaga, usersSaga],
  screens: userScreens,
} satisfies Feature;
