import { ask } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { STREAM_KEY } from '@/foundation/settings';
import type { ChatClient } from '../client/chat-client';
import { connectChatClient } from '../client/service-client';

/** Somebody else in the chat, on a device of their own. To be disconnected at the end of the test. */
export async function secondPerson(email: string): Promise<ChatClient> {
  const { access_token: token } = await testServer.signIn(email);
  const { body: profile } = await ask('/api/v5.4/users/current', { token });
  const { body: chatToken } = await ask(`/api/v5.2/users/${profile.id}/chat`, { token });
  return connectChatClient(STREAM_KEY, { id: String(profile.id), name: profile.fullname, image: '' }, chatToken);
}
