import type { Feature } from '@/foundation/store/feature';
import { eventSaga } from './flows/roots';
import { event } from './reducer';
import { eventScreens } from './routes';

export const eventsFeature = {
  reducers: { event },
  laterFlows: () => [eventSaga],
  screens: eventScreens,
} satisfies Feature;
