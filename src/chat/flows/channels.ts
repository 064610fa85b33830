import { isRefused } from '@/foundation/http/failure';
import { doOnce } from '@/foundation/http/write-once';
import { navigate } from '@/foundation/navigation/service';
import { ChatApiService } from '../api-service';
import type { ChatChannel, ChatClient } from '../client/chat-client';

/** Finds only channels that the user is a member of. */
export async function findChannel(client: ChatClient, id: string): Promise<ChatChannel | undefined> {
  const [channel] = await client.queryChannels({ id });
  return channel;
}

/** The back end takes the user out of a channel. */
export function leaveByBackEnd(userId: number, channelId: string) {
  const [, groupId] = channelId.split('group-');
  return groupId
    ? ChatApiService.leaveGroupChannel(userId, Number(groupId), channelId)
    : ChatApiService.leaveChannel(userId, channelId);
}

/** The chat service may not let its users leave by themselves. Then the back end does it. */
export async function leaveChannel(client: ChatClient, channel: ChatChannel): Promise<void> {
  try {
    await channel.removeMembers([client.userID]);
  } catch (error) {
    if (!isRefused(error)) throw error;
    await doOnce({
      send: () => leaveByBackEnd(Number(client.userID), channel.id),
      isDone: async () => !(await findChannel(client, channel.id)),
      whether: 'you left the chat',
      what: channel.id,
    });
  }
}

/** If another channel is open, the screen changes to this one, and must drop the other's unread count. */
export const openChannel = (channel: ChatChannel, go: typeof navigate = navigate): void =>
  go('Channel', { channel, unreadCount: undefined });
