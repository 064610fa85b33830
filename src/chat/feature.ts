import type { Feature } from '@/foundation/store/feature';
import { chatSaga } from './flows/roots';
import { chat } from './reducer';
import { chatScreens } from './routes';

export const chatFeature = {
  reducers: { chat },
  laterFlows: () => [chatSaga],
  screens: chatScreens,
} satisfies Feature;
