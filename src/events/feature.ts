import type { Feature } from '@/foundation/store/feature';
import { eventSaga } from './flows/roots';
import { event } from './reducer';

export const eventsFeature = {
  reducers: { event },
  flows: [eventSaga],
} satisfies Feature;
