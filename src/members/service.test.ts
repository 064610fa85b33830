/*
 * Checks the member, group, event and user services against a test server: who may see, join, add,
 * change and remove members. Each test begins with the sample data and the organiser signed in,
 * and may switch user with signInAs, after which calls run as that user. Refused calls are checked
 * by their status through refusal: 403 where a right is missing, 400 where the request can't be
 * carried out, 404 for what isn't there. The records from testServer.world() are the server's live
 * ones, so some tests set up their situation by changing them in place.
 */
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import { EventService } from '@/events/service';
import { EGenderV510, EGroupPrivacy, EMemberSortCriteria, EMemberStatus, ERole } from '@/foundation/enums';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { GroupService } from '@/groups/service';
import { UserService } from '@/user/service';
import type { MemberBody } from './records';
import { MemberService } from './service';

/** Groups and people of the sample community. */
const KICKERS = 101;
/**
 * The primary group of CLUB: it stays in a member's list even when an update leaves it out. The
 * two below are subgroups of the same club.
 */
const EASTSIDE = 102;
const EASTSIDE_U10 = 103;
const EASTSIDE_U12 = 104;
const CLUB = 52;
/**
 * Here id is that of the user, while the others are member ids. One person has a separate member
 * id in the Kickers and in the club.
 */
const MAYA = { id: 1, inKickers: 5101, inClub: 5201 };
const LEO = { id: 2, inKickers: 5102 };
const DANA = { id: 3, inClub: 5203 };
/** Dana's son. */
const THEO = 5250;

const noticesOf = async (user: number) =>
  (await testServer.world()).notifications.filter(({ userId }) => userId === user).map(({ message }) => message);

beforeEach(async () => {
  await testServer.reset();
  await signInAs('organiser');
});

const kim = { firstName: 'Kim', lastName: 'Lee', email: 'new@quorvel.test' };

test('who is invited by mail signs up and comes into all groups as the member that was waiting', async () => {
  const added = { ...kim, adminId: MAYA.inClub, phone: '', isInvited: true, groups: [EASTSIDE, EASTSIDE_U12] };
  await GroupService.createMemberForClub(CLUB, added);
  // The same person is added a second time: the search below must still find one member, in both
  // groups, and only one mail may have gone out.
  await GroupService.createMemberForClub(CLUB, added);
  const { items } = await GroupService.getMembersForGroupSearch(EASTSIDE_U12, 1, 'kim');
  expect(items).toMatchObject([{ status: EMemberStatus.Invited, groups: [{ id: EASTSIDE }, { id: EASTSIDE_U12 }] }]);
  const { mails, groups, events } = await testServer.world();
  const match = events.findLast(({ groupId }) => groupId === EASTSIDE_U12)?.id ?? 0;
  // An admin answers for the member while Kim has no profile yet. The last line of the test reads
  // the same answer by the user id, which shows that it has passed to the new user.
  await EventService.createRsvpByAdmin(EASTSIDE_U12, match, items[0]?.id ?? 0);
  expect(mails).toMatchObject([{ to: kim.email, subject: 'Join Eastside United on Quorvel' }]);

  // Closed groups refuse strangers, as the 403 from the Kickers shows, so getting into Eastside
  // proves that the invitation counts. The id returned equals that of the waiting member, and U12
  // is enabled as well without a joinGroup call of its own.
  for (const group of groups) group.groupPrivacy = EGroupPrivacy.Closed;
  await signInAs('new');
  await UserService.postProfile({ ...kim, token: '', locations: [] });
  const { id } = await UserService.getProfile();
  expect(await refusal(GroupService.joinGroup(id, KICKERS))).toBe(403);
  expect(await GroupService.joinGroup(id, EASTSIDE)).toMatchObject({ id: items[0]?.id, status: EMemberStatus.Enabled });
  expect((await GroupService.getMembersByUserId(EASTSIDE_U12, id)).items).toMatchObject([{ status: 'Enabled' }]);
  expect(await EventService.getRsvp(match, id)).toMatchObject([{ status: 'Going' }]);
});

test('somebody else’s address at the sign-up opens no group', async () => {
  await GroupService.addBulkMemberByAdmin(KICKERS, MAYA.inKickers, [kim]);
  const { accounts, groups } = await testServer.world();
  // Kim's address matches the added member but is unconfirmed, so joining the private group yields
  // a mere request instead of the waiting membership.
  for (const account of accounts) if (account.email === kim.email) account.emailConfirmed = false;
  for (const group of groups) group.groupPrivacy = EGroupPrivacy.Private;
  await signInAs('new');
  await UserService.postProfile({ ...kim, token: '', locations: [] });
  const { id } = await UserService.getProfile();
  expect(await GroupService.joinGroup(id, KICKERS)).toMatchObject({ status: EMemberStatus.Requested });
});

test('somebody whom an admin copies from another group is a member at once', async () => {
  const [contact] = (await GroupService.getMemberDetails(KICKERS, LEO.inKickers)).memberUsers ?? [];
  if (!contact) throw new Error('Leo has no contact.');
  const { firstName, lastName, email } = contact;
  const person = { firstName, lastName, email, phone: '', isInvited: true };
  await GroupService.createMemberForClub(CLUB, { ...person, adminId: MAYA.inClub, groups: [EASTSIDE] });
  // Leo's address already belongs to a user, so no mail goes out despite isInvited, and he is
  // enabled without calling joinGroup.
  expect((await testServer.world()).mails).toEqual([]);
  await signInAs('player');
  expect((await GroupService.getMembersByUserId(EASTSIDE, LEO.id)).items).toMatchObject([
    { status: 'Enabled', photo: { name: expect.any(String) } },
  ]);
});

test('who has signed up since an invitation is in with the next group, and in the first one too', async () => {
  const add = (group: number) => {
    const person = { ...kim, adminId: MAYA.inClub, phone: '', isInvited: true, groups: [group] };
    return GroupService.createMemberForClub(CLUB, person);
  };
  // Kim signs up between the two add calls and doesn't call joinGroup, so the second add has to
  // enable the first membership as well.
  await add(EASTSIDE);
  await signInAs('new');
  await UserService.postProfile({ ...kim, token: '', locations: [] });
  await signInAs('organiser');
  await add(EASTSIDE_U12);
  await signInAs('new');
  const { id } = await UserService.getProfile();
  for (const group of [EASTSIDE, EASTSIDE_U12])
    expect((await GroupService.getMembersByUserId(group, id)).items).toMatchObject([{ status: 'Enabled' }]);
});

test('a user joins in person, whatever others have written about them', async () => {
  await signInAs('parent');
  // The contact on Theo carries Leo's address. Were joinGroup to go by the address alone, Leo
  // would take over Theo's member; the full name shows that he gets one of his own. The constant
  // aunt is declared further down, which works because the test body runs after the module has
  // loaded.
  const contact = { ...aunt, firstName: 'Theo', email: 'player@quorvel.test' };
  await MemberService.createMemberuserByUser(DANA.id, EASTSIDE, THEO, contact);
  await signInAs('player');
  expect(await GroupService.joinGroup(LEO.id, EASTSIDE)).toMatchObject({ fullName: 'Leo Park', status: 'Enabled' });
});

test('a private group is entered with an admin’s consent', async () => {
  const { groups } = await testServer.world();
  for (const group of groups) group.groupPrivacy = EGroupPrivacy.Private;
  await signInAs('parent');
  const asked = await GroupService.joinGroup(DANA.id, KICKERS);
  if (!asked) throw new Error('Dana has not asked.');
  expect(asked.status).toBe(EMemberStatus.Requested);
  expect(await refusal(GroupService.getJoinRequestsForGroup(KICKERS))).toBe(403);
  expect(await refusal(GroupService.acceptMember(KICKERS, asked.id, asked.id))).toBe(403);

  await signInAs('organiser');
  expect(await noticesOf(MAYA.id)).toContain('{Dana Whitfield} would like to join {Silver Lake Sunday Kickers}.');
  const waiting = async () => (await GroupService.getJoinRequestsForGroup(KICKERS)).items.map(({ id }) => id);
  const [zoe, ...others] = await waiting();
  expect(others).toEqual([asked.id]);
  // Maya has the right, but the member id given for the acting admin is Leo's, so the call is
  // refused.
  expect(await refusal(GroupService.acceptMember(KICKERS, asked.id, LEO.inKickers))).toBe(403);
  await GroupService.acceptMember(KICKERS, asked.id, MAYA.inKickers);
  await MemberService.deleteMemberByAdmin(KICKERS, zoe ?? 0);
  expect(await waiting()).toEqual([]);
  expect(await noticesOf(DANA.id)).toContain('You are now a member of {Silver Lake Sunday Kickers}.');
  expect((await GroupService.getMembersForGroupSearch(KICKERS, 1, 'dana')).items).toMatchObject([{ id: asked.id }]);
});

test('parents read whom of the family an admin has added or made an admin, also after a change of their name', async () => {
  const { users } = await testServer.world();
  // With the surname changed, comparing the user's name with the member's would fail. Dana must
  // still read "You" about herself and the full name about Theo.
  for (const user of users) if (user.id === DANA.id) user.lastName = 'Whitfield-Hart';
  const groups = [EASTSIDE, EASTSIDE_U10, EASTSIDE_U12];
  for (const memberId of [THEO, DANA.inClub]) {
    await MemberService.updateSubgroupsOfMember({ clubId: CLUB, memberId, adminId: MAYA.inClub, groups });
    await GroupService.updateMemberRole(EASTSIDE_U12, memberId, ERole.Admin);
  }
  expect(await noticesOf(DANA.id)).toEqual(
    expect.arrayContaining([
      '{Theo Whitfield} is now a member of {Eastside United U12}.',
      '{Theo Whitfield} is now an admin of {Eastside United U12}.',
      'You are now a member of {Eastside United U12}.',
      'You are now an admin of {Eastside United U12}.',
    ]),
  );
});

test('lists are searched, sorted and paged', async () => {
  const names = async (list: Promise<{ items: { fullName: string }[] }>) =>
    (await list).items.map(({ fullName }) => fullName);
  // The term is trimmed and compared without regard to case or accents: ' ÓRA ' finds 'Nora'.
  expect(await names(GroupService.getMembersByGroupId({ groupId: KICKERS, page: 0, search: ' ÓRA ' }))).toEqual([
    'Nora Haugen',
  ]);
  const sorted = names(
    GroupService.getMembersByGroupId({ groupId: KICKERS, page: 1, sortCriteria: EMemberSortCriteria.LastName }),
  );
  expect((await sorted).slice(0, 3)).toEqual(['Andre Baptiste', 'Amara Diallo', 'Nora Haugen']);
  expect(await names(GroupService.getAdminsForGroup(KICKERS))).toEqual(['Maya Torres', 'Sam Okafor']);
  expect(await names(GroupService.getMembersOnlyForGroup(KICKERS, 1))).not.toContain('Sam Okafor');
  // The page size is 5 and the page is 3: of 14 members the first two pages take 10, which leaves
  // 4 for this one, the last.
  const page = await GroupService.getMembersForGroup(KICKERS, 5, 3);
  expect(page).toMatchObject({ items: { length: 4 }, metaData: { totalItemCount: 14, isLastPage: true } });
});

const theo: MemberBody = {
  firstName: 'Theodor',
  lastName: 'Whitfield',
  gender: EGenderV510.Male,
  dateOfBirth: '2017-03-02T00:00:00.000Z',
  number: '9',
  position: null,
  isActive: false,
  photo: null,
};
const aunt = {
  firstName: 'Ruth',
  lastName: 'Hale',
  email: 'ruth@mail.test',
  phone: '',
  relation: 'Aunt',
  isPrimary: false,
};

test('a parent can change the child and its contacts, but not the admin-only fields', async () => {
  await signInAs('parent');
  // The body sets isActive to false, but a parent's update ignores that field and takes others:
  // number becomes '9' while isActive stays true.
  expect(await MemberService.updateMemberByUser(DANA.id, EASTSIDE, THEO, theo)).toEqual({ memberId: THEO });
  const contact = await MemberService.createMemberuserByUser(DANA.id, EASTSIDE, THEO, aunt);
  const contactId = contact?.id ?? 0;
  expect(
    await MemberService.updateMemberuserByUser(DANA.id, EASTSIDE, THEO, contactId, { ...aunt, phone: '555 0100' }),
  ).toBe(true);
  // Read through U10 though written through Eastside: both groups show the same member, and
  // groupId follows the group asked for.
  const seen = await MemberService.getMemberByMemberId(EASTSIDE_U10, THEO);
  expect(seen).toMatchObject({ fullName: 'Theodor Whitfield', number: '9', isActive: true, groupId: EASTSIDE_U10 });
  expect(seen?.memberUsers).toMatchObject([{ isPrimary: true }, { ...aunt, phone: '555 0100' }]);
  const [primary] = seen?.memberUsers ?? [];
  expect(await refusal(MemberService.deleteMemberUserByUser(DANA.id, EASTSIDE, THEO, primary?.id ?? 0))).toBe(400);
  expect(await MemberService.deleteMemberUserByUser(DANA.id, EASTSIDE, THEO, contactId)).toBe(true);
  expect(await refusal(MemberService.getMemberuserByAdmin(EASTSIDE, THEO, contactId))).toBe(404);
});

// Each call is wrapped in a function so that it is sent inside the test, after the reset and the
// sign-in as Leo. A bare call would go out while the tests are still being collected. The first
// entry of each pair completes the title at %s.
test.each<[string, () => Promise<unknown>]>([
  ['changes another member', () => MemberService.updateMemberByUser(LEO.id, KICKERS, MAYA.inKickers, theo)],
  [
    'names an admin to act as one',
    () => MemberService.updateMemberByAdmin(KICKERS, LEO.inKickers, { ...theo, adminId: MAYA.inKickers }),
  ],
  [
    'writes another member’s address',
    () => MemberService.updateMemberuserByAdmin(KICKERS, 5105, 5105, { ...aunt, adminId: LEO.inKickers }),
  ],
  ['becomes an admin alone', () => GroupService.updateMemberRole(KICKERS, LEO.inKickers, ERole.Admin)],
  ['adds people', () => GroupService.addBulkMemberByAdmin(KICKERS, LEO.inKickers, [kim])],
  ['removes people', () => MemberService.deleteMemberByAdmin(KICKERS, 5105)],
  ['looks into a strange group', () => GroupService.getMembersForGroup(EASTSIDE)],
  [
    'changes who plays where',
    () => MemberService.updateSubgroupsOfMember({ clubId: CLUB, memberId: THEO, adminId: LEO.inKickers, groups: [] }),
  ],
])('nobody without the right %s', async (_what, call) => {
  await signInAs('player');
  expect(await refusal(call())).toBe(403);
});

test('the list of a member’s groups is taken whole, but nobody leaves the club by it', async () => {
  const update = (groups: number[]) =>
    MemberService.updateSubgroupsOfMember({ clubId: CLUB, memberId: THEO, adminId: MAYA.inClub, groups });
  const groups = async () =>
    (await MemberService.getSubgroupsByMemberId({ clubId: CLUB, memberId: THEO }))?.groups
      .filter(({ isPlayer }) => isPlayer)
      .map(({ id }) => id);
  expect(await groups()).toEqual([EASTSIDE, EASTSIDE_U10]);
  // U10 is missing from the new list and is dropped, U12 is added, and Eastside stays although the
  // list omits it.
  await update([EASTSIDE_U12]);
  expect(await groups()).toEqual([EASTSIDE, EASTSIDE_U12]);
  expect(await refusal(update([KICKERS]))).toBe(400);
});

test('a group keeps its owner and always has an admin', async () => {
  expect(await GroupService.updateMemberRole(KICKERS, LEO.inKickers, ERole.Admin)).toMatchObject({ roles: ['Admin'] });
  await signInAs('player');
  // The status is 400 rather than 403: Leo is an admin by now, so what stands in the way is that
  // Maya owns the group. Another admin, 5108, he can remove.
  expect(await refusal(GroupService.removeAdmin(KICKERS, MAYA.inKickers))).toBe(400);
  expect(await refusal(MemberService.deleteMemberByAdmin(KICKERS, MAYA.inKickers))).toBe(400);
  expect(await GroupService.removeAdmin(KICKERS, 5108)).toBe(true);
  expect(await MemberService.deleteMemberByUser(LEO.id, KICKERS)).toBe(true);
  expect((await GroupService.getMembersByUserId(KICKERS, LEO.id)).items).toEqual([]);
  await signInAs('organiser');
  expect(await refusal(MemberService.deleteMemberByUser(MAYA.id, KICKERS))).toBe(400);
});

test('a member without an account is invited as soon as there is an address', async () => {
  const member = { ...kim, email: '', phone: '', adminId: MAYA.inKickers, isInvited: false, groups: [KICKERS] };
  await GroupService.createMemberForClub(51, member);
  const { items } = await GroupService.getMembersForGroupSearch(KICKERS, 1, 'kim lee');
  const [added] = items;
  const contact = added?.memberUser;
  if (!contact) throw new Error('Kim is not there.');
  const send = () => MemberService.sendEmailInvitationToMember(KICKERS, added.id, contact.id);
  const write = (email: string) =>
    MemberService.updateMemberuserByAdmin(KICKERS, added.id, contact.id, {
      ...contact,
      email,
      adminId: MAYA.inKickers,
    });
  // The array is evaluated from left to right, so both refusals come before the valid address is
  // written: sending fails for want of an address, writing fails on the incomplete 'kim@'.
  expect([added.status, await refusal(send()), await refusal(write('kim@'))]).toEqual(['None', 400, 400]);
  expect(await write('kim@mail.test')).toBe(true);
  expect(await send()).toBe(true);
  // Saving the address sends the first invitation by itself and send() the second, hence the same
  // recipient twice.
  expect((await testServer.world()).mails.map(({ to }) => to)).toEqual(['kim@mail.test', 'kim@mail.test']);
  expect(await GroupService.getMemberDetails(KICKERS, added.id)).toMatchObject({ status: EMemberStatus.Invited });
});

test('only a reply without content says that a contact was saved; an empty reply is handed on', async () => {
  // The prepared answers replace the server's own. A body in reply to the update counts as not
  // saved, hence false; null for the member comes through as a falsy value instead of an error.
  testServer.answer('/memberusers/', { id: 5101 });
  testServer.answer('/members/5101', null);
  expect(await MemberService.updateMemberuserByAdmin(KICKERS, 5101, 5101, aunt)).toBe(false);
  expect(await MemberService.getMemberByMemberId(KICKERS, 5101)).toBeFalsy();
});
