import { SIGN_OUT_REQUEST } from '@/auth/actions';
import { until } from '@/foundation/flows/until';
import { DEHYDRATE_CHAT_STORE } from '../actions';

/**
 * For connecting and for registering the device. They end as soon as the user asks to sign out, so that they cannot undo
 * what the sign-out does.
 */
export const untilLeaving = until(SIGN_OUT_REQUEST, DEHYDRATE_CHAT_STORE);
