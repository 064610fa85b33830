import { ApiClient } from '@/foundation/http/api-client';
import { path } from '@/foundation/http/path';
import { bodyOf, type Reply } from '@/foundation/http/reply';
import { logger } from '@/foundation/reporting/logger';
import { IMAGE_URL } from '@/foundation/settings';
import type { ProfileInfo } from '@/user/records';
import type { ChatClient } from './client/chat-client';
import type { ChatUserInfo, FoundUser } from './records';

const channels = { version: '5.2' };

/** The back end's chat API, and the connection to the chat service. Failures are logged and rethrown. */
export const ChatApiService = {
  /** The token with which the user connects to the chat service. */
  getUserToken: (userId: number) =>
    logged('chat error.response', async () => {
      return (await ApiClient.getData<string>(path`/users/${userId}/chat`, null, channels)).data;
    }),

  getUsers: (searchString: string) =>
    logged('error.response', async () => {
      return (await ApiClient.getData<{ items: FoundUser[] }>('/users', { searchString }, { version: '1.1' })).data;
    }),

  /** Takes the ids of all members, the creator's first, and returns the new channel's id. */
  createChannel: (userId: number, users: number[]) =>
    loggedWithBody('CREATE CHANNEL ERROR', () =>
      ApiClient.postData<string>(path`/users/${userId}/channels`, { users }, channels),
    ),

  leaveChannel: (userId: number, channelId: string) =>
    loggedWithBody('LEAVE CHANNEL ERROR', () =>
      ApiClient.deleteData(path`/users/${userId}/channels/${channelId}/members`, { users: [userId] }, channels),
    ),

  leaveGroupChannel: (userId: number, groupId: number, channelId: string) =>
    loggedWithBody('LEAVE CHANNEL ERROR', () =>
      ApiClient.deleteData(path`/groups/${groupId}/channels/${channelId}/members`, { users: [userId] }, channels),
    ),

  /** `userId` is the inviting user. */
  inviteToChannel: (channelId: string, userId: number, users: number[]) =>
    loggedWithBody('INVITE CHANNEL ERROR', () =>
      ApiClient.postData(path`/users/${userId}/channels/${channelId}/members`, { users }, channels),
    ),

  /** Gives a group its channel. */
  createGroupChannel: (groupId: number) =>
    loggedWithBody('CREATE CHANNEL ERROR', () => ApiClient.postData(path`/groups/${groupId}/channels`, null, channels)),

  joinGroupChannel: (groupId: number, userId: number) =>
    loggedWithBody('JOIN CHANNEL ERROR', () =>
      ApiClient.postData(path`/groups/${groupId}/channels/group-${groupId}/members`, { users: [userId] }, channels),
    ),

  /**
   * `former` is the client that the new one will replace. The client is imported lazily, to keep it out of the app's
   * start.
   */
  connectToChatServer: (profile: ProfileInfo, token: string, former?: ChatClient | null): Promise<ChatClient> =>
    logged('CONNECT TO CHAT ERROR', async () => {
      const { connectChatClient } = await import('./client/service-client');
      const backEnd = {
        fetchToken: () => ChatApiService.getUserToken(profile.id),
        reopenPrivateChat: (userId: string) => ChatApiService.createChannel(profile.id, [profile.id, Number(userId)]),
      };
      return connectChatClient(chatUserOf(profile), token, backEnd, former);
    }),
};

/** Converts a profile to the chat service's user record. */
export const chatUserOf = ({ id, firstName, lastName, photo }: ProfileInfo): ChatUserInfo => ({
  id: String(id),
  name: `${firstName} ${lastName}`,
  image: photo || `${IMAGE_URL}/icon/userBig.png`,
});

async function logged<Result>(text: string, work: () => Promise<Result>): Promise<Result> {
  try {
    return await work();
  } catch (error) {
    logger(text, error);
    throw error;
  }
}

/** Like `logged`, but an empty response body counts as a failure. */
const loggedWithBody = <Body>(text: string, ask: () => Promise<Reply<Body>>) =>
  logged(text, async () => bodyOf(await ask()));
