import type { ERole } from '@/foundation/enums';
import { newRecord } from '@/foundation/http/new-record';
import { readPage } from '@/foundation/http/paged-list';
import { required } from '@/foundation/http/required';
import { doOnce, writeOnce } from '@/foundation/http/write-once';
import { hasSameName, isSameEmail } from '@/foundation/text/same-name';
import type { MemberRowInfo } from '@/groups/records';
import { GroupService } from '@/groups/service';
import type { MemberInfo, MemberUserInfo, NewMemberInfo } from './records';
import { MemberService } from './service';

/** The writes about members that look for their effect when the answer is lost. */

type Named = Pick<MemberInfo, 'firstName' | 'lastName'>;

const EVERYBODY = 9999;

const listNamed = async (groupId: number, { firstName, lastName }: Named) =>
  (await readPage(() => GroupService.getMembersByGroupId({ groupId, page: 1, search: `${firstName} ${lastName}` })))
    .items;

/** Adds a person to groups of a club: the first one is the open group. */
export function addMember(clubId: number, person: NewMemberInfo): Promise<unknown> {
  const groupId = required(person.groups[0]);
  return writeOnce<unknown>({
    send: () => GroupService.createMemberForClub(clubId, person),
    ...newRecord({ list: () => listNamed(groupId, person), isIt: (member) => hasSameName(member, person) }),
    whether: 'this member was added',
    what: person,
  });
}

/** All members of a group. The count that the app holds may be old, so it is no limit. */
export const listEverybody = async (groupId: number) =>
  required(await GroupService.getAllMembersForGroup(groupId, EVERYBODY)).items;

/** Each has an address, so that nobody is created twice. */
export function addMembers(groupId: number, adminId: number, people: MemberRowInfo[]): Promise<unknown> {
  const isAmong = (members: MemberInfo[], person: MemberRowInfo) =>
    members.some((member) => hasSameName(member, person) && isSameEmail(member.memberUser?.email ?? '', person.email));
  return doOnce({
    send: async () => required((await GroupService.addBulkMemberByAdmin(groupId, adminId, people))?.items),
    isDone: async () => {
      const members = await listEverybody(groupId);
      return people.every((person) => isAmong(members, person));
    },
    whether: 'these members were added',
    what: { groupId, people },
  });
}

/** Takes a member out of a group by `send`. */
export const removeOnce = (member: MemberInfo, send: () => Promise<unknown>): Promise<unknown> =>
  doOnce({
    send,
    isDone: async () => (await listNamed(member.groupId, member)).every(({ id }) => id !== member.id),
    whether: 'this member was removed',
    what: { groupId: member.groupId, id: member.id },
  });

/** Gives a member a role by `send`, or takes it away. */
export const changeRoleOnce = (
  { groupId, id }: MemberInfo,
  role: ERole,
  isHeld: boolean,
  send: () => Promise<unknown>,
): Promise<unknown> =>
  doOnce({
    send: async () => required(await send()),
    isDone: async () => (await GroupService.getMemberDetails(groupId, id)).roles.includes(role) === isHeld,
    whether: 'the role was changed',
    what: { groupId, id, role, isHeld },
  });

/** Gives a member a further contact by `send`. */
export const addContactOnce = (
  groupId: number,
  memberId: number,
  contact: Omit<MemberUserInfo, 'id'>,
  send: () => Promise<MemberUserInfo | null>,
): Promise<MemberUserInfo> =>
  writeOnce({
    send: async () => {
      const created = required(await send());
      required(created.id);
      return created;
    },
    ...newRecord({
      list: async () => required(await MemberService.getMemberByMemberId(groupId, memberId)).memberUsers ?? [],
      isIt: (known) => hasSameName(known, contact) && isSameEmail(known.email, contact.email),
    }),
    whether: 'this contact was added',
    what: { memberId, contact },
  });
