import { navigate } from '@/foundation/navigation/service';
import type { ChatChannel, ChatClient } from '../client/chat-client';

/** Among the user's own channels: there is none for who is no member. */
export async function findChannel(client: ChatClient, id: string): Promise<ChatChannel | undefined> {
  const [channel] = await client.queryChannels({ id });
  return channel;
}

export const openChannel = (channel: ChatChannel): void => navigate('Channel', { channel });
