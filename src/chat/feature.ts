import type { Feature } from '@/foundation/store/feature';
import { chatSaga } from './flows/roots';
import { chat } from './reducer';

export const chatFeature = {
  reducers: { chat },
  flows: [chatSaga],
} satisfies Feature;
