import type { Feature } from '@/foundation/store/feature';
import { stripeSaga } from './flows/roots';
import { stripe } from './reducer';

export const paymentsFeature = {
  reducers: { stripe },
  flows: [stripeSaga],
} satisfies Feature;
