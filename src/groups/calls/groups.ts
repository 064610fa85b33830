import type { EGroupPriority } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import { type PagedList, wholePage } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import type { GroupCreateInfo, GroupInfo, GroupQuery, GroupUpdateInfo } from '../records';

const groups = { version: '5.8' };
const memberships = { version: '5.1' };
const order = { version: '5.2' };
const v54 = { version: '5.4' };

/** A page size that all of a user's groups fit into. */
const ALL = 9999;

export const groupCalls = {
  /** Creates a group together with its club, and returns the group's id. */
  async createGroup(group: GroupCreateInfo): Promise<number> {
    return bodyOf(await ApiClient.postData<number | null>('/clubs', group, groups));
  },

  async updateGroup(clubId: number, groupId: number, group: GroupUpdateInfo): Promise<unknown> {
    return bodyOf(await ApiClient.putData(path`/clubs/${clubId}/groups/${groupId}`, group, groups));
  },

  /** The key is the group's id, or its slug. */
  async getGroupById(key: number | string): Promise<GroupInfo> {
    return (await ApiClient.getData<GroupInfo>(path`/groups/${key}`, null, groups)).data;
  },

  async getGroups(query: GroupQuery): Promise<PagedList<GroupInfo>> {
    return wholePage((await ApiClient.getData<PagedList<GroupInfo> | null>('/groups', query, groups)).data);
  },

  /** The user's groups, each with the user's own `members`. */
  async getMyGroups(userId: number): Promise<GroupInfo[]> {
    return (
      (await ApiClient.getData<GroupInfo[] | null>(path`/users/${userId}/groups`, { limit: ALL }, groups)).data ?? []
    );
  },

  async getGroupsFixedList(
    query: Pick<GroupQuery, 'latitude' | 'longitude' | 'limit' | 'distance'>,
  ): Promise<GroupInfo[]> {
    const reply = await ApiClient.getData<{ items: GroupInfo[] } | null>('/groups/customsort', query, v54);
    return bodyOf(reply).items.map((group) => ({ ...group }));
  },

  async getRecommendedGroups({
    userId,
    latitude,
    longitude,
    distance,
  }: Pick<GroupQuery, 'userId' | 'latitude' | 'longitude' | 'distance'>): Promise<GroupInfo[]> {
    const query = { userId, latitude, longitude, distance };
    return (await ApiClient.getData<GroupInfo[] | null>('/groups/recommend', query, groups)).data ?? [];
  },

  /** The club's groups, the primary one included. */
  async getGroupsByClubId(clubId: number): Promise<GroupInfo[]> {
    return bodyOf(await ApiClient.getData<GroupInfo[] | null>(path`/clubs/${clubId}/groups`, null, groups));
  },

  /** Takes the ids of the subgroups in their new order, and the member id of the admin who sorts. */
  async sortSubGroups(clubId: number, adminId: number, subgroups: number[]): Promise<unknown> {
    return (await ApiClient.putData(path`/clubs/${clubId}/groups`, { adminId, groups: subgroups }, order)).data;
  },

  /** Pins, lists or hides the group in the user's own list. */
  async changeGroupPriority(groupId: number, memberId: number, priority: EGroupPriority): Promise<unknown> {
    const address = path`/groups/${groupId}/members/${memberId}/priority`;
    return (await ApiClient.putData(address, { priority }, memberships)).data;
  },

  /** Counts a visit of the group. An empty response means that it was not counted. */
  async addGroupViewCount(groupId: number, memberId: number): Promise<unknown> {
    return (
      await ApiClient.putData(
        path`/groups/${groupId}/members/${memberId}/visit`,
        {},
        { ...memberships, marksSeen: true },
      )
    ).data;
  },

  /** @unused */
  async applyPromoCode(code: string): Promise<unknown> {
    return (await ApiClient.getData('/promotion/validate', { code }, v54)).data;
  },
};
