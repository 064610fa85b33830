import { reducerOf } from '@/foundation/store/reducer';
import * as does from './actions';
import type { ChatClient } from './client/chat-client';
import type { ChatUserInfo } from './records';

export interface ChatState {
  /** The connected client; null while there is none. */
  chatClient: ChatClient | null;
  /** The user whose member menu is open on the channel screen. */
  channelSelectedMember: ChatUserInfo | null;
  /** Whether an attempt to connect has finished, successfully or not. */
  chatInitialized: boolean;
}

declare module '@/foundation/store/state' {
  interface RootState {
    chat: ChatState;
  }
}

const initial: ChatState = { chatClient: null, channelSelectedMember: null, chatInitialized: false };

export const chat = reducerOf(initial, (on) => {
  on(does.CONNECT_CHATSERVER_SUCCESS, (state, { chatClient }) => {
    state.chatClient = chatClient;
    state.chatInitialized = true;
  });
  on(does.CONNECT_CHATSERVER_FAILURE, { chatClient: null, chatInitialized: true });
  on(does.SET_CHANNEL_SELECTED_MEMBER, (state, { user }) => {
    state.channelSelectedMember = user;
  });
  on(does.DEHYDRATE_CHAT_STORE, () => initial);
});
