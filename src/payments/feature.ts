import type { Feature } from '@/foundation/store/feature';
import { stripeSaga } from './flows/roots';
import { stripe } from './reducer';
import { paymentScreens } from './routes';

export const paymentsFeature = {
  reducers: { stripe },
  laterFlows: () => [stripeSaga],
  screens: paymentScreens,
} satisfies Feature;
