import { SIGN_OUT_REQUEST } from '@/auth/actions';
import { until } from '@/foundation/flows/until';
import { DEHYDRATE_CHAT_STORE } from '../actions';

/**
 * For work that gives the device to the user in the chat. It ends as soon as the user wishes to leave: what the sign-out takes
 * back must not be given again after it.
 */
export const untilLeaving = until(SIGN_OUT_REQUEST, DEHYDRATE_CHAT_STORE);
