import type { Feature } from '@/foundation/store/feature';
import { board as boardEntities } from './entity-reducer';
import { boardSaga } from './flows/roots';
import { boardScreens } from './routes';
import { board as boardUi } from './ui-reducer';

export const boardsFeature = {
  entities: { board: boardEntities },
  ui: { board: boardUi },
  laterFlows: () => [boardSaga],
  screens: boardScreens,
} satisfies Feature;
