import { actionType } from '@/foundation/store/actions';

export const DEHYDRATE_STRIPE_STORE = actionType('DEHYDRATE_STRIPE_STORE');
