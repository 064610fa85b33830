import type { Feature } from '@/foundation/store/feature';
import { coaching as coachingEntities } from './entity-reducer';
import { coachingSaga } from './flows/roots';
import { coachingScreens } from './routes';
import { coaching as coachingUi } from './ui-reducer';

export const coachingFeature = {
  entities: { coaching: coachingEntities },
  ui: { coaching: coachingUi },
  laterFlows: () => [coachingSaga],
  screens: coachingScreens,
} satisfies Feature;
