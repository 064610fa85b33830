import { reducerOf } from '@/foundation/store/reducer';
import { CONNECT_CHATSERVER_FAILURE, DEHYDRATE_CHAT_STORE } from './actions';

export interface ChatState {
  /** The connected client; null while there is none. */
  chatClient: null;
  /** The first try to connect has ended, whichever way. */
  chatInitialized: boolean;
}

declare module '@/foundation/store/state' {
  interface RootState {
    chat: ChatState;
  }
}

const initial: ChatState = { chatClient: null, chatInitialized: false };

export const chat = reducerOf(initial, (on) => {
  on(CONNECT_CHATSERVER_FAILURE, { chatClient: null, chatInitialized: true });
  on(DEHYDRATE_CHAT_STORE, () => initial);
});
