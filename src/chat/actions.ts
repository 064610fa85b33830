import { actionType } from '@/foundation/store/actions';

export const CONNECT_CHATSERVER_FAILURE = actionType('CONNECT_CHATSERVER_FAILURE');
export const DEHYDRATE_CHAT_STORE = actionType('DEHYDRATE_CHAT_STORE');
