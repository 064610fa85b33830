import { ask, askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { hasStarted } from '@server/world/events';
import { EASTSIDE, EASTSIDE_U12, groupById, KICKERS, sampleClubId } from '@server/world/groups';
import { allMembersOf, memberIdOf } from '@server/world/members';
import { ORGANISER } from '@server/world/people';
import { userById } from '@server/world/users';
import type { World } from '@server/world/world';
import { beforeEach, expect, test } from 'vitest';
import { EAgeGroup, EGroupPrivacy, ERole } from '@/foundation/enums';

const EMAIL = 'new@quorvel.test';
const CLUB = sampleClubId(EASTSIDE);
const adminId = memberIdOf(EASTSIDE, ORGANISER);

let world: World;
/** Of Kim Lee, who has signed up without verifying the address. */
let userId: number;

beforeEach(async () => {
  await testServer.reset();
  world = await testServer.world();
  for (const account of world.accounts) if (account.email === EMAIL) account.emailConfirmed = false;
  const profile = { firstName: 'Kim', lastName: 'Lee', email: EMAIL, locations: [] };
  userId = (await askAs('new', 'POST 5.4/users', profile)).body.id;
  Object.assign(groupById(world, EASTSIDE_U12) ?? {}, { groupPrivacy: EGroupPrivacy.Closed });
});

const invite = async (firstName: string, groups: number[], lastName = 'Lee', email = EMAIL) =>
  (
    await askAs('organiser', `POST 5.2/clubs/${CLUB}/members`, {
      ...{ firstName, lastName, email, phone: '555 0100' },
      ...{ adminId, isInvited: true, groups },
    })
  ).body;
const join = () => askAs('new', `POST 5.4/users/${userId}/groups/${EASTSIDE}/members`);
const members = (groupId: number) =>
  allMembersOf(world, groupId)
    .filter(({ lastName }) => lastName === 'Lee')
    .map((member) => [member.firstName, member.status, member.userId]);
const noticesTo = (user: number) =>
  world.notifications.filter((notice) => notice.userId === user).map(({ message }) => message);

async function verify() {
  const { access_token: token } = await testServer.signIn(EMAIL);
  await ask('/identity-server/profile/sendVerificationEmail', { token, json: {} });
  const { code } = world.codes.at(-1) ?? {};
  expect((await ask('/identity-server/profile/confirmEmail', { token, json: { code } })).body).toBe(true);
}

test('with the address, all children who were added under it come into their groups, closed ones too', async () => {
  await invite('Ann', [EASTSIDE, EASTSIDE_U12]);
  await invite('Ben', [EASTSIDE]);
  const { id: removed } = await invite('Cem', [EASTSIDE]);
  await askAs('organiser', `DELETE 5.1/groups/${EASTSIDE}/members/${removed}`);
  await join();
  expect(members(EASTSIDE)).toEqual([
    ['Ann', 'Invited', null],
    ['Ben', 'Invited', null],
    ['Kim', 'Enabled', userId],
  ]);

  await verify();
  expect(members(EASTSIDE)).toEqual([
    ['Ann', 'Enabled', userId],
    ['Ben', 'Enabled', userId],
    ['Kim', 'Enabled', userId],
  ]);
  expect(members(EASTSIDE_U12)).toEqual([['Ann', 'Enabled', userId]]);
  const team = groupById(world, EASTSIDE_U12)?.name;
  expect(noticesTo(userId)).toContain(`{Ann Lee} is now a member of {${team}}.`);
  expect(noticesTo(ORGANISER)).toContain(`{Ann Lee} joined {${team}}.`);
});

test('who has joined before stays one member, with all that either of the two had', async () => {
  const { id: invited } = await invite('kim', [EASTSIDE, EASTSIDE_U12], 'lee');
  await askAs('organiser', `POST 6/groups/${EASTSIDE}/members/${invited}/roles`, { role: ERole.Membership });
  const guardian = { firstName: 'Sue', lastName: 'Lee', email: 'sue@mail.test', adminId };
  await askAs('organiser', `POST 5.1/groups/${EASTSIDE}/members/${invited}/memberusers`, guardian);
  const first = world.events.find((event) => event.groupId === EASTSIDE && !hasStarted(event));
  if (!first) throw new Error('No event is to come.');
  const second = { ...structuredClone(first), id: 999 };
  world.events.push(second);
  for (const { id } of [first, second]) {
    const going = { memberId: invited, rsvpStatus: 'Going', guests: 0 };
    expect((await askAs('organiser', `POST 5.5/groups/${EASTSIDE}/events/${id}/rsvps`, going)).status).toBe(200);
  }
  const { id: own } = (await join()).body;
  await askAs('new', `POST 5.5/users/${userId}/events/${first.id}/rsvps`, { rsvpStatus: 'NotGoing', guests: 0 });

  await verify();
  const [member, ...others] = allMembersOf(world, EASTSIDE).filter((one) => one.userId === userId);
  expect(others).toEqual([]);
  expect(member).toMatchObject({
    ...{ id: own, status: 'Enabled', roles: ['Membership'] },
    memberUsers: [
      { firstName: 'Kim', phone: '555 0100', isPrimary: true },
      { firstName: 'Sue', isPrimary: false },
    ],
  });
  expect(members(EASTSIDE_U12)).toEqual([['Kim', 'Enabled', userId]]);
  expect(world.rsvps.filter((answer) => answer.userId === userId)).toMatchObject([
    { eventId: second.id, memberId: own, rsvpStatus: 'Going' },
    { eventId: first.id, memberId: own, rsvpStatus: 'NotGoing' },
  ]);
  expect(world.rsvps.filter(({ memberId }) => memberId === invited)).toEqual([]);
});

/** Changes the sample group, which is for children. */
const playsAs = (ageGroup: EAgeGroup) => Object.assign(groupById(world, EASTSIDE)?.filters ?? {}, { ageGroup });

test.each([
  ['an invited player', EAgeGroup.Adult, ['Kimberly', 'joins'], ['Kim']],
  ['an invited player who has not joined', EAgeGroup.Adult, ['Kimberly'], ['Kim']],
  ['a wife who is added under her husband’s address', EAgeGroup.Adult, ['joins', 'Julia'], ['Kim', 'Julia']],
  ['a wife in a group that he is not in', EAgeGroup.Adult, ['Julia'], ['Julia']],
  ['a wife who is added before him', EAgeGroup.Adult, ['Julia', 'Kimberly'], ['Julia', 'Kim']],
  ['a player whose wife is added later', EAgeGroup.Adult, ['Kimberly', 'joins', 'Julia'], ['Kim', 'Julia']],
  ['a couple', EAgeGroup.Adult, ['Kím', 'Julia', 'joins'], ['Julia', 'Kim']],
  ['a couple with another name than the account', EAgeGroup.Adult, ['Sam', 'Julia', 'joins'], ['Sam', 'Julia', 'Kim']],
  ['a child', EAgeGroup.Youth, ['Kimberly', 'joins'], ['Kimberly', 'Kim']],
])('once the address is verified, %s (%s, %j) is known as %j', async (_who, ageGroup, steps, expected) => {
  playsAs(ageGroup);
  for (const step of steps) await (step === 'joins' ? join() : invite(step, [EASTSIDE]));
  await verify();
  expect(members(EASTSIDE)).toEqual(expected.map((name) => [name, 'Enabled', userId]));
  // Who is added now is another person.
  await invite('Max', [EASTSIDE]);
  expect(members(EASTSIDE).at(-1)).toEqual(['Max', 'Enabled', userId]);
});

test('whoever has verified the address is in at once, under the name of the account', async () => {
  playsAs(EAgeGroup.Adult);
  await verify();
  await invite('Julia', [EASTSIDE]);
  await invite('Kimberly', [EASTSIDE]);
  expect(members(EASTSIDE)).toEqual([
    ['Julia', 'Enabled', userId],
    ['Kim', 'Enabled', userId],
  ]);
  expect(noticesTo(userId)).toEqual([
    expect.stringMatching(/^{Julia Lee} is now a member of/),
    expect.stringMatching(/^You are now a member of/),
  ]);
});

test('a wife who gets her husband’s address after he has joined stays a member of her own', async () => {
  playsAs(EAgeGroup.Adult);
  const { id, memberUser } = await invite('Julia', [EASTSIDE], 'Lee', 'julia@mail.test');
  await join();
  await verify();
  const contact = { ...memberUser, email: EMAIL, adminId };
  await askAs('organiser', `PUT 5.1/groups/${EASTSIDE}/members/${id}/memberusers/${memberUser.id}`, contact);
  expect(members(EASTSIDE)).toEqual([
    ['Julia', 'Enabled', userId],
    ['Kim', 'Enabled', userId],
  ]);
});

test('a child who is also put into a group for adults stays a child, in another club too', async () => {
  await invite('Ann', [EASTSIDE]);
  const copy = { firstName: 'Ann', lastName: 'Lee', email: EMAIL, adminId: memberIdOf(KICKERS, ORGANISER) };
  const path = `POST 5.2/clubs/${sampleClubId(KICKERS)}/members`;
  expect((await askAs('organiser', path, { ...copy, isInvited: true, groups: [KICKERS] })).status).toBe(200);
  await verify();
  for (const group of [EASTSIDE, KICKERS]) expect(members(group)).toEqual([['Ann', 'Enabled', userId]]);
});

test('one mail names all children who are added under an address, and admins need none for their own', async () => {
  const own = world.accounts.find(({ sub }) => sub === userById(world, ORGANISER)?.sub);
  if (own) own.emailConfirmed = false;
  const person = (firstName: string, email = EMAIL) => ({ firstName, lastName: 'Lee', email });
  const list = [person('Ann'), person('Sue', own?.email), person('Ben', EMAIL.toUpperCase()), person('Tom', '')];
  await askAs('organiser', `POST 5.4/groups/${EASTSIDE}/members/bulk`, { adminId, members: list });
  expect(members(EASTSIDE)).toEqual([
    ['Ann', 'Invited', null],
    ['Sue', 'Enabled', ORGANISER],
    ['Ben', 'Invited', null],
    ['Tom', 'None', null],
  ]);
  expect(world.mails).toEqual([
    expect.objectContaining({ to: EMAIL, text: expect.stringContaining('invites Ann Lee and Ben Lee to') }),
  ]);
});

test('a parent and a child with the same first name stay two members', async () => {
  await invite('Kim', [EASTSIDE], 'Park');
  await invite('Kim', [EASTSIDE]);
  await verify();
  expect(members(EASTSIDE)).toEqual([['Kim', 'Enabled', userId]]);
});

test('a name and an address that are only typed open no closed group, also to a member of the club', async () => {
  await join();
  await invite('Kim', [EASTSIDE, EASTSIDE_U12]);
  expect(members(EASTSIDE)).toEqual([['Kim', 'Enabled', userId]]);
  expect(members(EASTSIDE_U12)).toEqual([['Kim', 'Invited', null]]);
  await verify();
  for (const group of [EASTSIDE, EASTSIDE_U12]) expect(members(group)).toEqual([['Kim', 'Enabled', userId]]);
});
