/*
 * Runs GroupService against a test server whose world can be read and changed directly, so a test
 * can compare what a call sent, what it returned and what it left behind. The player is signed in
 * at the start, and tests that need other rights sign in again halfway. Where only the service's
 * own handling matters, the server's answer is replaced; elsewhere the server works on its data.
 * Refused calls are compared by their status through refusal, which gives 'done' when the call
 * went through.
 */
import { testServer } from '@server/testing/server';
import { memberIdOf } from '@server/world/members';
import { beforeEach, expect, test } from 'vitest';
import {
  EAgeGroup,
  EAmenity,
  EBoardPrivacy,
  EGenderComposition,
  EGroupPriority,
  EGroupPrivacy,
  EGroupType,
  ESkillLevel,
  EYouthGroup,
} from '@/foundation/enums';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { MemberService } from '@/members/service';
import type { GroupCreateInfo, GroupInfo } from './records';
import { GroupService } from './service';

/**
 * These are ids of users. Calls that act as a member need the id from memberIdOf, which depends on
 * the group as well.
 */
const [MAYA, LEO, DANA] = [1, 2, 3];
/**
 * EASTSIDE is the main group of a club that also holds U10 and U12; KICKERS and ARROYO are outside
 * that club.
 */
const [KICKERS, EASTSIDE, U10, U12, ARROYO] = [101, 102, 103, 104, 105];

const namesOf = (groups: GroupInfo[]) => groups.map(({ name }) => name);

// Tests rename, pin and delete things in the world, so without a reset the counts and orders below
// would depend on what ran before.
beforeEach(async () => {
  await testServer.reset();
  await signInAs('player');
});

test('queries hold what was asked for and no more', async () => {
  // The answers are empty lists because only the requests are of interest here.
  for (const path of ['/groups', '/members']) testServer.answer(path, { items: [] }, 9);
  // The undefined ageGroup and the empty sports must both vanish from the query, while ageGroups
  // is written with an index.
  await GroupService.getGroups({ ageGroup: undefined, sports: [], ageGroups: [EAgeGroup.Youth], limit: 10 });
  // A recordCount of 0 is left out of the query, whereas the 25 of the next call is sent.
  await GroupService.getMembersByGroupId({ groupId: 7, page: 1, recordCount: 0 });
  await GroupService.getMembersByGroupId({ groupId: 7, page: 2, recordCount: 25, search: 'Ann' });
  await GroupService.getMembersOnlyForGroup(7, 1);
  await GroupService.getEmails(7, 1);
  await GroupService.getRecommendedGroups({ userId: 2, distance: 25 });
  const known = 'statuses[0]=Enabled&statuses[1]=None&statuses[2]=Invited';
  // Paths are decoded to keep the brackets readable. They are compared as whole strings, so the
  // order of the parameters counts too.
  expect(testServer.calls().map(({ path }) => decodeURIComponent(path))).toEqual([
    '/api/v5.8/groups?ageGroups[0]=Youth&limit=10',
    `/api/v5.4/groups/7/members?page=1&limit=20&${known}`,
    `/api/v5.4/groups/7/members?page=2&limit=20&SearchString=Ann&${known}&recordCount=25`,
    '/api/v5.4/groups/7/members?hasRole=false&roles[0]=Owner&roles[1]=Admin&statuses=Enabled&page=1&limit=20',
    '/api/v5.4/groups/7/messages?page=1',
    '/api/v5.8/groups/recommend?userId=2&distance=25',
  ]);
});

test.each<[string, () => Promise<unknown>]>([
  ['a group that was saved', () => GroupService.updateGroup(1, 2, {} as never)],
  ['a club’s groups', () => GroupService.getGroupsByClubId(1)],
  ['a user’s own members', () => GroupService.getMembersByUserId(1, 2)],
  ['a counted view', () => GroupService.addDiscussionViewCount(1, 2, 3)],
  ['a page of e-mails', () => GroupService.getEmails(1, 1)],
])('%s must not be empty', async (_what, call) => {
  // The path is a fragment, so this one answer serves the differing addresses of the table.
  testServer.answer('/api/', '');
  await expect(call()).rejects.toThrow('null response');
});

// The last column is what an empty body turns into: an empty list for lists, null for a single
// result.
test.each<[string, () => Promise<unknown>, unknown]>([
  ['recommended groups', () => GroupService.getRecommendedGroups({ userId: 2 }), []],
  ['own groups', () => GroupService.getMyGroups(2), []],
  ['a new member', () => GroupService.joinGroup(2, 1), null],
  ['a sent e-mail', () => GroupService.sendEmail(1, {} as never), null],
])('%s may be empty', async (_what, call, empty) => {
  testServer.answer('/api/', '');
  await expect(call()).resolves.toEqual(empty);
});

test('groups are found by place, name, sport and age, but closed ones by nobody', async () => {
  const pasadena = { latitude: 34.1478, longitude: -118.1445 };
  const find = async (query: Parameters<typeof GroupService.getGroups>[0]) =>
    namesOf((await GroupService.getGroups(query)).items);

  expect(await find({ ...pasadena, distance: 5 })).toEqual(
    expect.arrayContaining(['Arroyo Athletic', 'Pasadena Over-40s']),
  );
  // The distance is a limit: with 5 this group drops out, and without one it is found again below.
  expect(await find({ ...pasadena, distance: 5 })).not.toContain('Ocean Park Volleyball');
  // Without a distance the place shuts nobody out but still sorts, so the far group comes last.
  expect((await find(pasadena)).at(-1)).toBe('Ocean Park Volleyball');
  // The word matches in spite of the spaces around it and its small letters.
  expect(await find({ searchString: ' eastside ' })).toHaveLength(3);
  // A group can be fetched by its slug as well as by its id. The sport ids are read from it, so
  // that the search does not depend on fixed numbers.
  const running = (await GroupService.getGroupById('griffith-park-runners')).filters.sports.map(({ id }) => id);
  expect(await find({ sports: running })).toEqual(['Griffith Park Runners']);
  expect(await find({ ageGroup: EAgeGroup.Youth })).not.toContain('Griffith Park Runners');

  const { groups } = await testServer.world();
  // The world is the server's live data, so the change holds from the next request on.
  for (const group of groups) if (group.id === ARROYO) group.groupPrivacy = EGroupPrivacy.Closed;
  expect(await find({ searchString: 'arroyo' })).toEqual([]);
  // With one group closed 11 are left. At 4 a page that makes pages of 4, 4 and 3, so page 3 is
  // the last.
  const page = await GroupService.getGroups({ limit: 4, page: 3 });
  expect(page.metaData).toMatchObject({ pageNumber: 3, pageCount: 3, totalItemCount: 11, hasNextPage: false });
});

test('only groups that the user does not know yet are recommended, the nearest first', async () => {
  const own = namesOf(await GroupService.getMyGroups(LEO));
  const home = { latitude: 34.0522, longitude: -118.2437 };
  const recommended = namesOf(await GroupService.getRecommendedGroups({ userId: LEO, distance: 25, ...home }));
  expect(own).toContain('Silver Lake Sunday Kickers');
  // Guards the next check, which an empty list of recommendations would pass without proving
  // anything.
  expect(recommended.length).toBeGreaterThan(3);
  expect(recommended.filter((name) => own.includes(name))).toEqual([]);
});

test('the user’s groups come with the own members, whose place and visits are kept', async () => {
  await signInAs('parent');
  const self = memberIdOf(EASTSIDE, DANA);
  // Reads the groups anew at each call, so the same function shows the state before and after the
  // changes.
  const eastside = async () => (await GroupService.getMyGroups(DANA)).find(({ id }) => id === EASTSIDE)?.members;
  // Must be read before the visit is counted, as the check below expects exactly one more than
  // this.
  const before = await eastside();
  // The user's own member comes before the children, which is why index 0 stands for Dana below.
  expect(before?.map(({ fullName }) => fullName)).toEqual(['Dana Whitfield', 'Theo Whitfield', 'Ada Whitfield']);

  await GroupService.changeGroupPriority(EASTSIDE, self, EGroupPriority.Pinned);
  await GroupService.addGroupViewCount(EASTSIDE, self);
  // Priority and visits belong to the member, not to the group, so they are looked up on Dana's
  // member.
  expect((await eastside())?.[0]).toMatchObject({
    priority: EGroupPriority.Pinned,
    visitCount: (before?.[0]?.visitCount ?? 0) + 1,
  });
  // Dana is signed in, so she can neither count a visit for Maya's member nor read Leo's groups.
  expect(await refusal(GroupService.addGroupViewCount(EASTSIDE, memberIdOf(EASTSIDE, MAYA)))).toBe(403);
  expect(await refusal(GroupService.getMyGroups(LEO))).toBe(403);
});

/**
 * A complete group that the server accepts. The merge is shallow: a change to filters or location
 * replaces the whole object, so it must be given in full.
 */
const newGroup = (changes: Partial<GroupCreateInfo> = {}): GroupCreateInfo => ({
  name: 'Los Angeles',
  description: 'Anybody who can run and laugh at the same time.',
  location: {
    country: 'US',
    address: 'Los Angeles, CA, USA',
    latitude: 34,
    longitude: -118,
    zipcode: null,
    state: 'California',
    county: null,
    city: 'Los Angeles',
    placeId: 'la',
  },
  groupPrivacy: EGroupPrivacy.Public,
  boardPrivacy: EBoardPrivacy.Public,
  filters: {
    groupType: EGroupType.Pickup,
    ageGroup: EAgeGroup.Adult,
    genderGroup: EGenderComposition.Co,
    skillLevel: ESkillLevel.Competitive,
    amenities: [EAmenity.Balls],
    sports: [1],
    topics: [100, 101, 102],
  },
  ...changes,
});

test('who creates a group runs it, with a board and a club of its own and no chat yet', async () => {
  // The description has 25 characters but only 5 without the leading spaces, so padding does not
  // help a text that is too short.
  expect(await refusal(GroupService.createGroup(newGroup({ description: `${' '.repeat(20)}short` })))).toBe(400);
  const id = await GroupService.createGroup(newGroup());
  const group = await GroupService.getGroupById(id);
  expect(group).toMatchObject({
    name: 'Los Angeles',
    channelId: null,
    isPrimary: true,
    membersCount: 1,
    club: { name: 'Los Angeles', groupsCount: 1 },
    representative: { id: LEO },
    filters: { sports: [{ id: 1, name: expect.any(String) }] },
  });
  // Leo is in other groups too, so the new one is picked out by its id.
  const [own] = (await GroupService.getMyGroups(LEO)).filter((known) => known.id === id);
  const photo = { name: 'man-2', extension: 'png', container: 'User', size: 'Normal' };
  expect(own?.members).toMatchObject([{ fullName: 'Leo Park', roles: ['Owner', 'Admin'], photo }]);
  // The word belongs to the city's board, where a group's board is found under the group's.
  expect(group.slug).toBe(`los-angeles-${id}`);
  expect((await testServer.world()).boards.find((board) => board.id === group.boardId)).toMatchObject({ groupId: id });
});

test('an admin changes a group; a club bears the name of its main group', async () => {
  // Takes off the parts that are not sent back as they were read: the representative, for one,
  // goes in as an id.
  const { id, club, filters, representative, ...group } = await GroupService.getGroupById(EASTSIDE);
  // skillLevel is not taken along. It must survive the update unchanged, while the sports and
  // topics that are sent replace the old ones.
  const { groupType, ageGroup, genderGroup } = filters;
  const changed = {
    ...group,
    name: 'Eastside FC',
    representativeId: 13,
    filters: { groupType, ageGroup, genderGroup, sports: [2], topics: [] },
  };
  expect(await refusal(GroupService.updateGroup(club.id, id, changed))).toBe(403);
  await signInAs('organiser');
  // Being an admin is not enough: an unsuitable representative gives 400, and a club that does not
  // hold the group gives 404.
  expect(await refusal(GroupService.updateGroup(club.id, id, { ...changed, representativeId: LEO }))).toBe(400);
  expect(await refusal(GroupService.updateGroup(club.id + 1, id, changed))).toBe(404);
  await GroupService.updateGroup(club.id, id, changed);
  // The group is still found under its old slug after the change of name.
  expect(await GroupService.getGroupById('eastside-united')).toMatchObject({
    name: 'Eastside FC',
    representative: { firstName: 'Grace' },
    filters: { skillLevel: filters.skillLevel, sports: [{ id: 2 }], topics: [] },
  });
  // U10 itself was not touched; it shows the new name because its club took it from the main
  // group.
  expect((await GroupService.getGroupById(U10)).club.name).toBe('Eastside FC');
});

test('a club gets subgroups, sorts them and gives them up', async () => {
  const { club } = await GroupService.getGroupById(EASTSIDE);
  const admin = memberIdOf(EASTSIDE, MAYA);
  // The same payload is sent twice, first refused for the player and then accepted from the
  // organiser.
  const u14 = { memberId: admin, groups: [{ name: 'Eastside U14', youthGroup: EYouthGroup.U14 }] };
  const order = async () => (await GroupService.getGroupsByClubId(club.id)).map(({ id }) => id);
  expect(await refusal(MemberService.createSubgroup({ clubId: club.id, payload: u14 }))).toBe(403);

  await signInAs('organiser');
  const added = (await MemberService.createSubgroup({ clubId: club.id, payload: u14 }))?.items[0];
  // Stops with a clear message and lets the compiler treat the subgroup as present from here on.
  if (!added) throw new Error('There is no new subgroup.');
  expect(added).toMatchObject({ isPrimary: false, club: { groupsCount: 4 }, filters: { youthGroup: 'U14' } });
  expect(await order()).toEqual([EASTSIDE, U10, U12, added.id]);
  // The id that is given twice counts once, and the main group keeps the first place although the
  // list does not name it.
  await GroupService.sortSubGroups(club.id, admin, [added.id, added.id, U12, U10]);
  expect(await order()).toEqual([EASTSIDE, added.id, U12, U10]);
  // A group of another club cannot be sorted into this one, even by an admin.
  expect(await refusal(GroupService.sortSubGroups(club.id, admin, [KICKERS]))).toBe(404);

  // The main group cannot be deleted here, while the club still has subgroups.
  expect(await refusal(MemberService.deleteGroup(club.id, EASTSIDE))).toBe(400);
  expect(await refusal(MemberService.deleteGroup(club.id, U10))).toBe('done');
  expect(await order()).toEqual([EASTSIDE, added.id, U12]);
  const world = await testServer.world();
  // A deleted group takes its members, events, boards and listings with it; what is left over
  // would point to a group that is gone.
  for (const items of [world.memberships, world.events, world.boards, world.listings])
    expect(items.filter(({ groupId }) => groupId === U10)).toEqual([]);
  // Maya's membership of the main group outlives the deletion of the subgroup.
  expect((await GroupService.getMembersByUserId(EASTSIDE, MAYA)).items).toHaveLength(1);
});

test('members like, comment and see a discussion; everybody else only reads it', async () => {
  const self = memberIdOf(KICKERS, LEO);
  const [shown] = (await GroupService.getDiscussionsByGroupId(KICKERS, 20, 1, self)).items;
  if (!shown) throw new Error('There is no discussion.');
  // Fetches the discussion again, because shown keeps the counts from before and serves as the
  // base for comparison.
  const read = () => GroupService.getDiscussionById(KICKERS, shown.id, self);

  // The second like must change nothing: the count below goes up by one, not two.
  await GroupService.favoriteDiscussion(shown.id, self);
  await GroupService.favoriteDiscussion(shown.id, self);
  await GroupService.addDiscussionViewCount(KICKERS, shown.id, self);
  expect(await read()).toMatchObject({
    authorId: MAYA,
    favoritesCount: shown.favoritesCount + 1,
    viewCount: shown.viewCount + 1,
    isFavorited: true,
  });
  expect((await GroupService.getDiscussionLikes(shown.id, 1)).items.at(-1)).toMatchObject({ userName: 'Leo Park' });
  await GroupService.unFavoriteDiscussion(shown.id, self);
  expect(await read()).toMatchObject({ favoritesCount: shown.favoritesCount, isFavorited: false });

  await GroupService.createComment(shown.id, 'I am in.', self);
  // Asks for two comments on page 1. They come newest first, so a new comment takes index 0 and
  // pushes the earlier one to index 1.
  const comments = async () => (await GroupService.getCommentsByDiscussionId(shown.id, 2, 1)).items;
  const [newest, older] = await comments();
  if (!newest || !older) throw new Error('There are no comments.');
  expect(newest).toMatchObject({ authorId: LEO, authorName: 'Leo Park', body: 'I am in.' });
  // The liked comment is looked up at index 1 again, so a like must not move it.
  await GroupService.favoriteDiscussionComment(older.id, self);
  expect((await comments())[1]).toMatchObject({ favoriteCount: 1, isFavorited: true });
  // Leo may not delete somebody else's comment, but the next call removes his own.
  expect(await refusal(GroupService.deleteComment(shown.id, older.id, self))).toBe(403);
  expect(await GroupService.deleteComment(shown.id, newest.id, self)).toBeTruthy();
  expect((await comments())[0]?.id).toBe(older.id);

  // The app still names the member of the group that was open before.
  await GroupService.createComment(shown.id, 'Me again.', memberIdOf(ARROYO, LEO));
  // Another person's member is refused, even in the group to which the discussion belongs.
  expect(await refusal(GroupService.createComment(shown.id, 'Not me.', memberIdOf(KICKERS, MAYA)))).toBe(403);
  await signInAs('coach');
  // The coach can read the comments, but may not write one as a member of a different group.
  expect((await comments())[0]).toMatchObject({ body: 'Me again.' });
  expect(await refusal(GroupService.createComment(shown.id, 'Hello?', memberIdOf(106, 4)))).toBe(403);
});

test('admins pin a discussion; its author and admins delete it', async () => {
  const self = memberIdOf(KICKERS, LEO);
  const admin = memberIdOf(KICKERS, MAYA);
  await GroupService.createDiscussion(KICKERS, { memberId: self, body: 'Shirts or skins?' });
  // The discussion just created comes first, followed by one that Leo did not write.
  const [own, others] = (await GroupService.getDiscussionsByGroupId(KICKERS, 20, 1, self)).items;
  if (!own || !others) throw new Error('There are no discussions.');
  expect(await refusal(GroupService.pinDiscussion(KICKERS, own.id, self))).toBe(403);
  expect(await refusal(GroupService.deleteDiscussion(KICKERS, others.id, self))).toBe(403);

  await signInAs('organiser');
  const pinned = async () => (await GroupService.getGroupById(KICKERS)).discussionPinId;
  expect(await GroupService.pinDiscussion(KICKERS, own.id, admin)).toBe(true);
  // Unpinning a discussion that is not the pinned one must leave the pin alone.
  await GroupService.unPinDiscussion(KICKERS, others.id, admin);
  expect(await pinned()).toBe(own.id);
  await GroupService.deleteDiscussion(KICKERS, own.id, admin);
  // Deleting the pinned discussion clears the pin as well, so the group does not refer to
  // something that is gone.
  expect(await pinned()).toBe(null);
  expect(await refusal(GroupService.getDiscussionById(KICKERS, own.id, admin))).toBe(404);
});

test('an admin writes to members: each family gets one mail, and who wants none gets none', async () => {
  await signInAs('organiser');
  const world = await testServer.world();
  // Set directly in the world: the user with id 8 wants no mail and must therefore not appear
  // among the contacts.
  world.emailOptOuts.push(8);
  const { items: contacts } = await GroupService.getContactsByGroupId(EASTSIDE);
  const nameOf = (memberId: number) => contacts.find((contact) => contact.memberId === memberId)?.name;
  expect(nameOf(memberIdOf(EASTSIDE, DANA))).toBe('Dana Whitfield');
  expect(nameOf(memberIdOf(EASTSIDE, 8))).toBeUndefined();

  // The name is wrong on purpose. The server goes by the member id and puts Maya's real name into
  // the letter and the mail.
  const from = { memberId: memberIdOf(EASTSIDE, MAYA), name: 'Somebody else' };
  // Picks the recipients by surname, so the letter is addressed to the family's members rather
  // than to an e-mail address.
  const family = contacts
    .filter(({ name }) => name.endsWith('Whitfield'))
    .map(({ memberId, name }) => ({ memberId, name }));
  const letter = { subject: 'Rain', body: 'No practice today.', from, to: family };
  const sent = await GroupService.sendEmail(EASTSIDE, letter);
  if (!sent) throw new Error('Nothing was sent.');
  expect(sent).toMatchObject({ ...letter, from: { name: 'Maya Torres' } });
  // The lengths of the arrays must agree too, so this also proves that the family got a single
  // mail.
  expect(world.mails).toMatchObject([
    { to: 'parent@quorvel.test', subject: 'Rain', text: 'No practice today.\n\nMaya Torres, Eastside United' },
  ]);
  expect((await GroupService.getEmails(EASTSIDE, 1)).items[0]).toEqual(sent);
  expect(await GroupService.getEmailById(EASTSIDE, sent.id)).toEqual(sent);

  const stranger = [{ memberId: memberIdOf(KICKERS, LEO), name: 'Leo Park' }];
  // A recipient from outside the group makes the letter invalid, whereas writing in another
  // admin's or member's name is forbidden.
  expect(await refusal(GroupService.sendEmail(EASTSIDE, { ...letter, to: stranger }))).toBe(400);
  const other = { memberId: memberIdOf(EASTSIDE, 13), name: 'Grace Kim' };
  expect(await refusal(GroupService.sendEmail(EASTSIDE, { ...letter, from: other }))).toBe(403);
  // The organiser is an admin of this group too, so the 404 comes from looking for the letter in
  // the wrong group.
  expect(await refusal(GroupService.deleteEmails(KICKERS, { items: [{ id: sent.id }] }))).toBe(404);
  expect(await GroupService.deleteEmails(EASTSIDE, { items: [{ id: sent.id }] })).toBeTruthy();
  expect((await GroupService.getEmails(EASTSIDE, 1)).items.map(({ id }) => id)).not.toContain(sent.id);
  // Neither the refused letters nor the deletion sent another mail.
  expect(world.mails).toHaveLength(1);

  await signInAs('parent');
  // Belonging to the group is not enough to read its sent letters.
  expect(await refusal(GroupService.getEmails(EASTSIDE, 1))).toBe(403);
});

test('a group’s events come as a calendar file', async () => {
  const file = await GroupService.getGroupIcs(KICKERS);
  expect(file).toMatch(/^BEGIN:VCALENDAR\r\n/);
  // The start must be written in UTC, with the Z at the end, and stand before the title of the
  // event.
  expect(file).toMatch(/\r\nDTSTART:\d{8}T\d{6}Z\r\n[\s\S]*\r\nSUMMARY:Sunday 7-a-side\r\n/);
  testServer.answer('/Calendar/', '');
  // toBe compares the rejected value itself, which is a plain string here and not an Error.
  await expect(GroupService.getGroupIcs(KICKERS)).rejects.toBe('null response');
});
