import type { ChatUserInfo } from '../records';
import type { ChatClient } from './chat-client';

/** Connects with the chat of the local server. */
export async function connectLocalClient(_key: string, _user: ChatUserInfo, _token: string): Promise<ChatClient> {
  throw new Error('The local server has no chat yet.');
}
