import { action, actionType } from '@/foundation/store/actions';

export const CONNECT_CHATSERVER_FAILURE = actionType('CONNECT_CHATSERVER_FAILURE');
export const DEHYDRATE_CHAT_STORE = actionType('DEHYDRATE_CHAT_STORE');

/** Opens a channel, once the chat is connected. */
export const NAVIGATE_CHANNEL_REQUEST = actionType<{ channelId: string }>('NAVIGATE_CHANNEL_REQUEST');

export const dispatchNavigateChannel = (channelId: string) => action(NAVIGATE_CHANNEL_REQUEST, { channelId });
