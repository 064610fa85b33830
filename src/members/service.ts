import { ApiClient } from '@/foundation/http/api-client';
import { path } from '@/foundation/http/path';
import type { Reply } from '@/foundation/http/reply';
import { createGroupsImage, createMembersImage } from '@/foundation/photos/image-service';
import type { GroupInfo, NewSubgroupsInfo } from '@/groups/records';
import type { ContactBody, MemberBody, MemberInfo, MemberSubgroupInfo, MemberUserInfo } from './records';

const contacts = { version: '5.1' };
const admins = { version: '5.4' };
const subgroups = { version: '5.2' };
const clubs = { version: '5.8' };

/** The member that was changed. */
interface SavedMember {
  memberId: number;
}

const isDone = ({ status }: Reply<unknown>) => status === 204;

/**
 * The calls about one member of a group: the record, its contacts, and its groups within the club. An admin of the group makes
 * those "by admin", the user behind the member those "by user". An empty response is returned as it is.
 */
export const MemberService = {
  /** The member with all contacts. */
  async getMemberByMemberId(groupId: number, memberId: number): Promise<MemberInfo | null> {
    return (await ApiClient.getData<MemberInfo | null>(path`/groups/${groupId}/members/${memberId}`, null, admins))
      .data;
  },

  async createMemberuserByAdmin(groupId: number, memberId: number, body: ContactBody): Promise<MemberUserInfo | null> {
    const address = path`/groups/${groupId}/members/${memberId}/memberusers`;
    return (await ApiClient.postData<MemberUserInfo | null>(address, body, contacts)).data;
  },

  async createMemberuserByUser(
    userId: number,
    groupId: number,
    memberId: number,
    body: ContactBody,
  ): Promise<MemberUserInfo | null> {
    const address = path`/users/${userId}/groups/${groupId}/members/${memberId}/memberusers`;
    return (await ApiClient.postData<MemberUserInfo | null>(address, body, contacts)).data;
  },

  /** Whether the contact was saved. */
  async updateMemberuserByUser(
    userId: number,
    groupId: number,
    memberId: number,
    memberUserId: number,
    body: ContactBody,
  ): Promise<boolean> {
    const address = path`/users/${userId}/groups/${groupId}/members/${memberId}/memberusers/${memberUserId}`;
    return isDone(await ApiClient.putData(address, body, contacts));
  },

  /** Whether the contact was saved. */
  async updateMemberuserByAdmin(
    groupId: number,
    memberId: number,
    memberUserId: number,
    body: ContactBody,
  ): Promise<boolean> {
    return isDone(await ApiClient.putData(contactPath(groupId, memberId, memberUserId), body, contacts));
  },

  /** The save succeeded if the response has a `memberId`. */
  async updateMemberByUser(
    userId: number,
    groupId: number,
    memberId: number,
    body: MemberBody,
  ): Promise<SavedMember | null> {
    const address = path`/users/${userId}/groups/${groupId}/members/${memberId}`;
    return (await ApiClient.putData<SavedMember | null>(address, body, contacts)).data;
  },

  /** The save succeeded if the response has a `memberId`. */
  async updateMemberByAdmin(groupId: number, memberId: number, body: MemberBody): Promise<SavedMember | null> {
    const address = path`/groups/${groupId}/members/${memberId}`;
    return (await ApiClient.putData<SavedMember | null>(address, body, admins)).data;
  },

  async deleteMemberUserByUser(
    userId: number,
    groupId: number,
    memberId: number,
    memberUserId: number,
  ): Promise<boolean> {
    const address = path`/users/${userId}/groups/${groupId}/members/${memberId}/memberusers/${memberUserId}`;
    return isDone(await ApiClient.deleteData(address, {}, contacts));
  },

  /** One contact; for admins and for the user behind the member. */
  async getMemberuserByAdmin(groupId: number, memberId: number, memberUserId: number): Promise<MemberUserInfo | null> {
    const address = contactPath(groupId, memberId, memberUserId);
    return (await ApiClient.getData<MemberUserInfo | null>(address, null, contacts)).data;
  },

  /** @unused Takes the user out of the group. */
  async deleteMemberByUser(userId: number, groupId: number): Promise<boolean> {
    return isDone(await ApiClient.deleteData(path`/users/${userId}/groups/${groupId}/members`, {}, contacts));
  },

  async deleteMemberByAdmin(groupId: number, memberId: number): Promise<boolean> {
    return isDone(await ApiClient.deleteData(path`/groups/${groupId}/members/${memberId}`, {}, contacts));
  },

  /** Has the back end mail the contact an invitation to the app. */
  async sendEmailInvitationToMember(groupId: number, memberId: number, memberUserId: number): Promise<boolean> {
    return isDone(await ApiClient.postData(contactPath(groupId, memberId, memberUserId), {}, contacts));
  },

  async deleteGroup(clubId: number, groupId: number): Promise<boolean> {
    await ApiClient.deleteData(path`/clubs/${clubId}/groups/${groupId}`, {}, clubs);
    return true;
  },

  /** All groups of the club, each with whether the member belongs to it. */
  async getSubgroupsByMemberId({
    clubId,
    memberId,
  }: {
    clubId: number;
    memberId: number;
  }): Promise<{ groups: MemberSubgroupInfo[] } | null> {
    const address = path`/clubs/${clubId}/members/${memberId}/groups`;
    return (await ApiClient.getData<{ groups: MemberSubgroupInfo[] } | null>(address, null, subgroups)).data;
  },

  /** Takes the ids of all groups that the member is to belong to. An empty response means that nothing was saved. */
  async updateSubgroupsOfMember({
    clubId,
    memberId,
    adminId,
    groups,
  }: {
    clubId: number;
    memberId: number;
    adminId: number;
    groups: number[];
  }): Promise<unknown> {
    const address = path`/clubs/${clubId}/members/${memberId}/groups`;
    return (await ApiClient.putData(address, { adminId, groups }, subgroups)).data;
  },

  /** @unused Photos are uploaded by `handlePickGroupsImage`. */
  createGroupsImage,

  async deleteMemberuserByAdmin(
    groupId: number,
    memberId: number,
    memberUserId: number,
    adminId: number,
  ): Promise<boolean> {
    return isDone(await ApiClient.deleteData(contactPath(groupId, memberId, memberUserId), { adminId }, contacts));
  },

  /** @unused Photos are uploaded by `handlePickMemberImage`. */
  createMembersImage,

  /** Returns the new groups. */
  async createSubgroup({
    clubId,
    payload,
  }: {
    clubId: number;
    payload: NewSubgroupsInfo;
  }): Promise<{ items: GroupInfo[] } | null> {
    return (await ApiClient.postData<{ items: GroupInfo[] } | null>(path`/clubs/${clubId}/groups`, payload, clubs))
      .data;
  },
};

const contactPath = (groupId: number, memberId: number, memberUserId: number) =>
  path`/groups/${groupId}/members/${memberId}/memberusers/${memberUserId}`;
