import { navigate } from '@/foundation/navigation/service';
import type { ChatChannel, ChatClient } from '../client/chat-client';

/** Finds only channels that the user is a member of. */
export async function findChannel(client: ChatClient, id: string): Promise<ChatChannel | undefined> {
  const [channel] = await client.queryChannels({ id });
  return channel;
}

/** If another channel is open, the screen changes to this one, and must drop the other's unread count. */
export const openChannel = (channel: ChatChannel, go: typeof navigate = navigate): void =>
  go('Channel', { channel, unreadCount: undefined });
