import type { EventInfo, SportInfo } from '@/events/records';
import { getIdentity } from '@/foundation/account/identity';
import { ApiClient } from '@/foundation/http/api-client';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import { sendAgain } from '@/foundation/http/send-again';
import type { Tokens } from '@/foundation/storage/tokens';
import type { GroupInfo } from '@/groups/records';
import type {
  DeviceInfo,
  NewProfileInfo,
  ProfileInfo,
  ProfileUpdateInfo,
  ProfileWriteInfo,
  SubscriptionInfo,
  TopicInfo,
  UserLocationInfo,
  UserSettingInfo,
} from './records';

// The API version of each group of endpoints.
const profile = { version: '5.4' };
const groups = { version: '5.2' };
const members = { version: '5.1' };
const v6 = { version: '6' };

/** Thrown when the device has no push token, by which the back end looks up its setting. */
const NO_DEVICE_TOKEN = 'cannot find deviceToken';

/** The requests about the signed-in user. Showing errors and retrying are left to the callers. */
export const UserService = {
  /** Status 404 means that the account has no profile yet. */
  async getProfile(): Promise<ProfileInfo> {
    return bodyOf(await ApiClient.getData<ProfileInfo | null>('/users/current', null, profile));
  },

  async postProfile(newProfile: NewProfileInfo): Promise<unknown> {
    return bodyOf(await ApiClient.postData('/users', newProfile, profile));
  },

  async putProfile(userId: number, record: ProfileWriteInfo): Promise<ProfileInfo> {
    return bodyOf(await ApiClient.putData<ProfileInfo | null>(path`/users/${userId}/profile`, record, profile));
  },

  /** Whether the profile was saved. */
  async putUsersProfile(userId: number, update: ProfileUpdateInfo): Promise<boolean> {
    const { status } = await sendAgain(() => ApiClient.putData(path`/users/${userId}/profile`, update, profile));
    return status === 204;
  },

  getIdentity,

  /** Another user's profile. */
  async getUserById(userId: number): Promise<ProfileInfo> {
    return (await ApiClient.getData<ProfileInfo>(path`/users/${userId}`, null, profile)).data;
  },

  /** Empty when the back end does not know the device. `tokens` are those of somebody who has signed out. */
  async getNotiSetting(userId: number, deviceToken: string, tokens?: Tokens): Promise<UserSettingInfo | null> {
    if (!deviceToken) throw new Error(NO_DEVICE_TOKEN);
    const address = path`/users/${userId}/setting/${deviceToken}`;
    return (await ApiClient.getData<UserSettingInfo | null>(address, null, { ...profile, tokens })).data;
  },

  async changeNotiSetting(userId: number, setting: UserSettingInfo, tokens?: Tokens): Promise<unknown> {
    if (!setting.token) throw new Error(NO_DEVICE_TOKEN);
    return (await ApiClient.putData(path`/users/${userId}/setting`, setting, { ...profile, tokens })).data;
  },

  /** Registers the device for push messages. */
  async putUsersDevice(userId: number, device: DeviceInfo): Promise<unknown> {
    const { token, platform, version } = device;
    return (await ApiClient.putData(path`/users/${userId}/device`, { token, platform, version }, profile)).data;
  },

  async putUsersLocation(userId: number, location: UserLocationInfo): Promise<void> {
    await sendAgain(() => ApiClient.putData(path`/users/${userId}/location`, { location }, profile));
  },

  async putUsersName(userId: number, firstName: string, lastName: string): Promise<void> {
    await ApiClient.putData(path`/users/${userId}/name`, { firstName, lastName }, profile);
  },

  /** @unused `GroupService` has `getMyGroups`. */
  async getGroupsByUserId({ userId, limit }: { userId: number; limit: number }): Promise<GroupInfo[]> {
    return withPlainError(async () => {
      return (await ApiClient.getData<GroupInfo[]>(path`/users/${userId}/groups`, { limit }, groups)).data;
    });
  },

  /** @unused `EventService` has `getEventsByGroupId`. */
  async getEventsByJoinedGroupId({ userId, groupId }: { userId: number; groupId: number }): Promise<EventInfo[]> {
    return withPlainError(async () => {
      const address = path`/users/${userId}/groups/${groupId}/events`;
      return (await ApiClient.getData<EventInfo[]>(address, null, groups)).data;
    });
  },

  async leaveGroup(userId: number, groupId: number, memberId: number): Promise<boolean> {
    return withPlainError(async () => {
      await ApiClient.deleteData(path`/users/${userId}/groups/${groupId}/members/${memberId}`, {}, members);
      return true;
    });
  },

  /** Whether there are events new to the user since a moment, ISO 8601 in UTC. */
  async getUserEventsExists(userId: number, cursorDateTime: string): Promise<boolean> {
    return (await ApiClient.getData<boolean>(path`/users/${userId}/events/exists`, { cursorDateTime }, v6)).data;
  },

  /** The same for posts on boards. */
  async getUserPostsExists(userId: number, cursorDateTime: string): Promise<boolean> {
    return (await ApiClient.getData<boolean>(path`/users/${userId}/posts/exists`, { cursorDateTime }, v6)).data;
  },

  /** The same for training listings. */
  async getUserTrainingExists(userId: number, cursorDateTime: string): Promise<boolean> {
    return (await ApiClient.getData<boolean>(path`/users/${userId}/coaches/exists`, { cursorDateTime }, v6)).data;
  },

  // A new user has chosen neither sports nor topics, and the answer may have no body then.
  async getUserSports(userId: number): Promise<SportInfo[]> {
    return (await ApiClient.getData<SportInfo[] | null>(path`/users/${userId}/sports`, null, v6)).data ?? [];
  },

  async getUserTopics(userId: number): Promise<TopicInfo[]> {
    return (await ApiClient.getData<TopicInfo[] | null>(path`/users/${userId}/topics`, null, v6)).data ?? [];
  },

  /** Takes the ids of all chosen sports. */
  async updateUserSports(userId: number, sports: number[]): Promise<void> {
    await sendAgain(() => ApiClient.putData(path`/users/${userId}/sports`, { sports }, v6));
  },

  /** Takes the ids of all chosen topics. */
  async updateUserTopics(userId: number, topics: number[]): Promise<void> {
    await sendAgain(() => ApiClient.putData(path`/users/${userId}/topics`, { topics }, v6));
  },
};

export const TopicService = {
  /** The topics of all levels in one list. */
  async getTopics(): Promise<TopicInfo[]> {
    return (await ApiClient.getData<TopicInfo[]>('/topics', null, profile)).data;
  },
};

/** What the signed-in user wants recommended. */
export const SubscriptionService = {
  /** Status 404 means that the user has never saved any preferences. */
  async getSubscription(): Promise<SubscriptionInfo | null> {
    return (await ApiClient.getData<SubscriptionInfo | null>('/subscriptions', {}, profile)).data;
  },

  /** @unused */
  async postSubscription(subscription: SubscriptionInfo): Promise<unknown> {
    return (await ApiClient.postData('/subscriptions', subscription, profile)).data;
  },

  async putSubscription(subscription: SubscriptionInfo): Promise<unknown> {
    return (await sendAgain(() => ApiClient.putData('/subscriptions', subscription, profile))).data;
  },
};

/** Rethrows any failure as a plain `Error` with only its message, without the response or the code. */
async function withPlainError<Result>(work: () => Promise<Result>): Promise<Result> {
  try {
    return await work();
  } catch (error) {
    throw new Error(error instanceof Error ? error.message : String(error), { cause: error });
  }
}
