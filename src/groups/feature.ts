/*
 * Gathers the reducers, sagas and screens of the groups in one object; the three reducers share
 * the key `group` but sit in separate branches.
 */
import type { Feature } from '@/foundation/store/feature';
import { group as groupEntities } from './entity-reducer';
import { groupSaga, groupsSaga } from './flows/roots';
import { group } from './reducer';
import { groupScreens } from './routes';
import { group as groupUi } from './ui-reducer';

export const groupsFeature = {
  reducers: { group },
  entities: { group: groupEntities },
  ui: { group: groupUi },
  // A function, so the list of sagas is built only when somebody asks for it.
  laterFlows: () => [groupSaga, groupsSaga],
  screens: groupScreens,
} satisfies Feature;
