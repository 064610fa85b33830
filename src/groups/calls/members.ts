import { type EMemberSortCriteria, EMemberStatus, ERole } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import { type PagedList, wholePage } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import type { MemberInfo, MemberUserInfo, NewMemberInfo } from '@/members/records';
import type { MemberRowInfo } from '../records';

const version = (text: string) => ({ version: text });

type Members = PagedList<MemberInfo>;

/** Leaves out join requests, and members who are disabled or banned. */
const LISTED_STATUSES = [EMemberStatus.Enabled, EMemberStatus.None, EMemberStatus.Invited];

const listOf = (groupId: number, query: object, options: { version: string }) =>
  ApiClient.getData<Members | null>(path`/groups/${groupId}/members`, query, options);

export const memberCalls = {
  async getMembersForGroup(groupId: number, limit = 20, page?: number): Promise<Members> {
    return bodyOf(await listOf(groupId, { groupId, limit, page }, version('5.4')));
  },

  async getMembersForGroupSearch(
    groupId: number,
    page: number,
    searchString?: string,
    recordCount?: number,
  ): Promise<Members> {
    return bodyOf(
      await listOf(groupId, { page, recordCount, searchString, statuses: LISTED_STATUSES }, version('5.4')),
    );
  },

  async getMembersByGroupId({
    groupId,
    page,
    sortCriteria,
    recordCount,
    search,
  }: {
    groupId: number;
    page: number;
    sortCriteria?: EMemberSortCriteria;
    recordCount?: number;
    search?: string;
  }): Promise<Members> {
    const query = {
      page,
      limit: 20,
      // The back end reads this key as it is spelled here.
      SearchString: search,
      statuses: LISTED_STATUSES,
      ...(sortCriteria && { sortCriteria }),
      ...(recordCount && { recordCount }),
    };
    return (await ApiClient.getData<Members>(path`/groups/${groupId}/members`, query, version('5.4'))).data;
  },

  async getAllMembersForGroup(groupId: number, limit: number): Promise<Members> {
    const query = { limit, statuses: LISTED_STATUSES };
    return (await ApiClient.getData<Members>(path`/groups/${groupId}/members`, query, version('5.1'))).data;
  },

  async getAdminsForGroup(groupId: number, sortCriteria?: EMemberSortCriteria): Promise<Members> {
    const query = { roles: [ERole.Admin], hasRole: true, limit: 999, ...(sortCriteria && { sortCriteria }) };
    return wholePage(bodyOf(await listOf(groupId, query, version('5.4'))));
  },

  /** A page of the admins; `getMembersOnlyForGroup` has all others. */
  async getAdminsOnlyForGroup(
    groupId: number,
    page: number,
    recordCount?: number,
    searchString?: string,
  ): Promise<Members> {
    const query = { roles: [ERole.Admin], hasRole: true, limit: 20, page, recordCount, searchString };
    return bodyOf(await listOf(groupId, query, version('5.4')));
  },

  async getMembersOnlyForGroup(
    groupId: number,
    page: number,
    recordCount?: number,
    searchString?: string,
  ): Promise<Members> {
    const query = {
      hasRole: false,
      roles: [ERole.Owner, ERole.Admin],
      // This request sends a single status, unlike the other member lists.
      statuses: EMemberStatus.Enabled,
      searchString,
      page,
      limit: 20,
      recordCount,
    };
    return bodyOf(await listOf(groupId, query, version('5.4')));
  },

  /** All pending join requests, on one page. */
  async getJoinRequestsForGroup(groupId: number): Promise<Members> {
    const query = { groupId, statuses: [EMemberStatus.Requested], limit: 9999 };
    return bodyOf(await listOf(groupId, query, version('5.1')));
  },

  /** One member with all contacts. */
  async getMemberDetails(groupId: number, memberId: number): Promise<MemberInfo> {
    const address = path`/groups/${groupId}/members/${memberId}`;
    return bodyOf(await ApiClient.getData<MemberInfo | null>(address, null, version('5.1')));
  },

  /** The user's own members in the group. A failure, or no item, means that the user does not belong to it. */
  async getMembersByUserId(groupId: number, userId: number): Promise<Members> {
    const address = path`/users/${userId}/groups/${groupId}/members`;
    return wholePage(bodyOf(await ApiClient.getData<Members | null>(address, null, version('5.4'))));
  },

  /** @unused */
  async checkUserGroupStatus(groupId: number, userId: number): Promise<unknown> {
    return bodyOf(await ApiClient.getData(path`/users/${userId}/groups/${groupId}/members`, null, version('5.1')));
  },

  /** The status of the new member says whether the user is in, or waits for an admin. An empty response is a failure. */
  async joinGroup(userId: number, groupId: number): Promise<MemberInfo | null> {
    const address = path`/users/${userId}/groups/${groupId}/members`;
    return (await ApiClient.postData<MemberInfo | null>(address, {}, version('5.4'))).data;
  },

  /** Accepts a join request. To turn a request down, remove the member. */
  async acceptMember(groupId: number, memberId: number, adminId: number): Promise<unknown> {
    const address = path`/groups/${groupId}/members/${memberId}/status`;
    return (await ApiClient.putData(address, { status: EMemberStatus.Enabled, adminId }, version('5.1'))).data;
  },

  async removeMember(groupId: number, memberId: number): Promise<unknown> {
    return (await ApiClient.deleteData(path`/groups/${groupId}/members/${memberId}`, undefined, version('5.1'))).data;
  },

  /** @unused `updateMemberRole` gives any role. */
  async makeAdmin(groupId: number, memberId: number): Promise<boolean> {
    const address = path`/groups/${groupId}/members/${memberId}/roles`;
    await ApiClient.postData(address, { role: ERole.Admin }, version('5.2'));
    return true;
  },

  async removeAdmin(groupId: number, memberId: number): Promise<boolean> {
    await ApiClient.deleteData(path`/groups/${groupId}/members/${memberId}/roles/Admin`, {}, version('5.2'));
    return true;
  },

  /** Adds a role. An empty response means that it was not added. */
  async updateMemberRole(groupId: number, memberId: number, role: ERole): Promise<unknown> {
    return (await ApiClient.postData(path`/groups/${groupId}/members/${memberId}/roles`, { role }, version('6'))).data;
  },

  async deleteMemberRole(groupId: number, memberId: number, role: ERole): Promise<unknown> {
    const address = path`/groups/${groupId}/members/${memberId}/roles`;
    return (await ApiClient.deleteData(address, { role }, version('6'))).data;
  },

  /** @unused */
  async createMemberForGroup(groupId: number, member: Partial<MemberInfo>): Promise<unknown> {
    return (await ApiClient.postData(path`/groups/${groupId}/members`, member, version('5.1'))).data;
  },

  async createMemberForClub(clubId: number, member: NewMemberInfo): Promise<unknown> {
    return (await ApiClient.postData(path`/clubs/${clubId}/members`, member, version('5.2'))).data;
  },

  /** Adds several people at once. A response without `items` is a failure. */
  async addBulkMemberByAdmin(
    groupId: number,
    adminId: number,
    members: MemberRowInfo[],
  ): Promise<{ items?: MemberInfo[] } | null> {
    const address = path`/groups/${groupId}/members/bulk`;
    return (await ApiClient.postData<{ items?: MemberInfo[] } | null>(address, { adminId, members }, version('5.4')))
      .data;
  },

  /** @unused */
  async updateMemberUser(
    groupId: number,
    memberId: number,
    memberUserId: number,
    memberUser: MemberUserInfo,
  ): Promise<unknown> {
    const address = path`/groups/${groupId}/members/${memberId}/memberusers/${memberUserId}`;
    return bodyOf(await ApiClient.putData(address, memberUser, version('5.1')));
  },

  // Placeholders that send nothing, whatever they answer. The real subgroup calls are `getGroupsByClubId` and those of
  // `MemberService`.
  /** @unused */
  getSubGroupsByGroupId: async (_groupId: number) => ({
    items: ['Subgroup 1', 'Subgroup 2', 'Subgroup 3'].map((name) => ({ name })),
  }),
  /** @unused `MemberService` has `createSubgroup`. */
  createSubGroup: async (..._ignored: unknown[]) => 5,
  /** @unused Adds nobody: `updateSubgroupsOfMember` of `MemberService` does. */
  addSubgroupMember: async (_member: unknown) => true,
};
