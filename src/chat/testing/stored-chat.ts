import type { StoredChannel } from '@server/chat/stored';
import { testServer } from '@server/testing/server';

/** A chat as the test server holds it. Changed here, it changes behind the clients' backs, as during an outage. */
export async function storedChat(id = 'group-101'): Promise<StoredChannel> {
  const { chatChannels } = await testServer.world();
  const chat = chatChannels.find((known) => known.id === id);
  if (!chat) throw new Error(`The test server has no chat "${id}".`);
  return chat;
}
