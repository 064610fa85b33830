import { SIGN_OUT_REQUEST } from '@/auth/actions';
import { until } from '@/foundation/flows/until';
import { DEHYDRATE_CHAT_STORE } from '../actions';

/** Cancels connecting and device registration as soon as a sign-out starts, so that they cannot undo it. */
export const untilSignOutStarts = until(SIGN_OUT_REQUEST, DEHYDRATE_CHAT_STORE);
