/*
 * Signs a second user in on the test server and connects a chat client for them, so that a test
 * can act from both sides of a chat.
 */
import { ask } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { RequestFailure } from '@/foundation/http/failure';
import type { ChatClient } from '../client/chat-client';
import { connectChatClient } from '../client/service-client';

/** Somebody else in the chat, on a device of their own. To be disconnected at the end of the test. */
export async function secondPerson(email: string): Promise<ChatClient> {
  const { access_token: token } = await testServer.signIn(email);
  const { body: profile } = await ask('/api/v5.4/users/current', { token });
  // Serves the first connection below and is also handed to the client, which can ask for another
  // token with it.
  const fetchToken = async () => {
    const { status, body } = await ask(`/api/v5.2/users/${profile.id}/chat`, { token });
    if (status !== 200) throw new RequestFailure('No token.', { response: { status, headers: {}, data: body } });
    return body;
  };
  // Chat user ids are strings, while this request sends numbers.
  const reopenPrivateChat = (userId: string) =>
    ask(`/api/v5.2/users/${profile.id}/channels`, { token, json: { users: [profile.id, Number(userId)] } });
  const user = { id: String(profile.id), name: profile.fullname, image: '' };
  return connectChatClient(user, await fetchToken(), { fetchToken, reopenPrivateChat });
}
