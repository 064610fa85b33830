// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { ARROYO, EASTSIDE, EASTSIDE_U10, EASTSIDE_U12, KICKERS } from '@server/world/groups';
import {
  addMembership,
  allMembersOf,
  clubPerson,
  memberIdOf,
  memberIn,
  membershipOf,
  membersOf,
} from '@server/world/members';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { beforeEach, describe, expect, test } from 'vitest';
import { EMemberStatus, ERole } from '@/foundation/enums';
import type { RouteName, Routes } from '@/foundation/navigation/routes';
import { goBack } from '@/foundation/navigation/service';
import { allHeard, finishCalls } from '@/foundation/testing/under-way';
import { dispatchSelectGroup } from '@/groups/actions';
import {
  back,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  pressTwice,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';

const LEO = memberIdOf(KICKERS, PLAYER);
const FAILED = /request cannot be completed/;
const OWNER_STAYS = /^This is a group owner/;

let world: World;
beforeEach(async () => {
  await resetTestData();
  world = await testServer.world();
});

async function enter(who: string, groupId: number) {
  const { store } = await openAppAs(who);
  await act(async () => store.dispatch(dispatchSelectGroup(groupId)));
  await allHeard();
  testServer.clear();
  return store;
}

async function edit(memberId: number) {
  await open('ManageGroupMembers');
  await open('MemberProfile', { memberId });
  await press('Edit');
  await standsOn('EditMember');
}

const named = (firstName: string) => world.members.find((member) => member.firstName === firstName);
const groupsOf = (memberId?: number) =>
  world.memberships.filter((known) => known.memberId === memberId).map(({ groupId }) => groupId);
const buttonsNamed = (name: string | RegExp) => screen.queryAllByRole('button', { name });
const rowOf = (name: string) => screen.getByRole('group', { name });

/** Takes the organiser's rights in all groups of the club but these. */
function manageOnly(groupIds: number[]) {
  const own = world.memberships.filter(({ memberId }) => memberId === memberIdOf(EASTSIDE, ORGANISER));
  for (const { groupId, roles } of own) if (!groupIds.includes(groupId)) roles.splice(0);
}

/** Leo as somebody who was added by hand, without an address. */
function takeLeosAccount() {
  const leo = clubPerson(world, LEO);
  const contact = leo?.memberUsers[0];
  if (!leo || !contact) throw new Error('Leo is missing.');
  leo.userId = null;
  Object.assign(contact, { userId: null, email: '' });
  for (const known of world.memberships) if (known.memberId === LEO) known.status = EMemberStatus.None;
  return contact;
}

describe('the list', () => {
  test("opened for another group, it never shows the former group's members or rights", async () => {
    await enter('organiser', KICKERS);
    world.memberships.push(
      ...world.memberships
        .filter(({ memberId }) => memberId === memberIdOf(KICKERS, ORGANISER))
        .map((own) => ({ ...own, groupId: ARROYO, roles: [] })),
    );
    testServer.fail(new RegExp(`^GET .*/groups/${ARROYO}(\\?|$)`));
    await open('ManageGroupMembers', { currentGroup: { id: ARROYO }, isAdmin: true });
    await sees('Try again');
    expect(buttonsNamed(/^(Add|Options)/)).toEqual([]);
    expect(testServer.calls(`/groups/${KICKERS}/members`)).toEqual([]);

    await press('Try again');
    await press('Options for Ben Carver');
    await sees('Send Message');
    expect(buttonsNamed(/^(Add|Remove|Make)/)).toEqual([]);
  });

  test('who is made an admin meanwhile adds members from now on', async () => {
    await enter('player', KICKERS);
    await open('ManageGroupMembers');
    await press('Amara Diallo');
    expect(buttonsNamed('Add')).toEqual([]);
    membershipOf(world, KICKERS, LEO)?.roles.push(ERole.Admin);
    await back();
    await press('Add');
    await sees('Add Member Manually');
  });

  test('an admin stays one when the removal of the role fails, and leaves both lists with the group', async () => {
    await enter('organiser', KICKERS);
    await open('ManageGroupMembers');
    await press('Admins');
    testServer.fail(/^DELETE .*roles/);
    await press('Options for Sam Okafor');
    await press('Remove as Admin');
    await press('Remove');
    await sees(/^There was an error removing this user as an admin/);
    await press('OK');

    await press('Options for Sam Okafor');
    await press('Remove from this group');
    await press('Remove');
    await seesNo('Sam Okafor');
    await press('All Members');
    await sees('13 Members');
  });

  test('an admin who was made one is not said to have failed when only the list cannot be read again', async () => {
    await enter('organiser', KICKERS);
    await open('ManageGroupMembers');
    await press('Options for Leo Park');
    await press('Make Admin');
    testServer.fail(/^GET .*\/members\?/);
    await press('Make admin');
    await sees('The list could not be refreshed.');
    await seesNo(FAILED);
    expect(membershipOf(world, KICKERS, LEO)?.roles).toContain(ERole.Admin);
  });

  test('those who do not play come last, and another order or search starts without the old count', async () => {
    Object.assign(named('Amara') ?? {}, { isActive: false });
    world.memberships = world.memberships.filter(
      ({ groupId, memberId }) =>
        groupId !== KICKERS || [ORGANISER, PLAYER, 19].some((id) => memberIdOf(KICKERS, id) === memberId),
    );
    await enter('organiser', KICKERS);
    await open('ManageGroupMembers');
    await sees('Non Active/Non Player');
    expect(buttonsNamed(/^Options/).map((button) => button.getAttribute('aria-label'))).toEqual([
      'Options for Leo Park',
      'Options for Maya Torres',
      'Options for Amara Diallo',
    ]);

    await press('Sort');
    await press('Last Name');
    await type('Search', 'leo');
    await sees('1 Members');
    await seesNo('Non Active/Non Player');
    expect(testServer.calls(/SearchString=leo.*sortCriteria=LastName/)).toHaveLength(1);
    expect(testServer.calls('recordCount')).toEqual([]);
  });
});

describe('an invitation without an address', () => {
  test('lets an admin enter one, which must be valid', async () => {
    const contact = takeLeosAccount();
    await enter('organiser', KICKERS);
    await open('MemberProfile', { memberId: LEO });
    await press('Send Invitation');
    await sees(/^This member has no access/);
    await press('Send Invitation', screen.getByRole('dialog'));
    await type('Email Address*', 'abc');
    await press('Add & Send Invitation');
    await sees('Please enter a valid email address');
    expect(testServer.calls(/^PUT .*memberusers/)).toEqual([]);

    Object.assign(contact, { phone: '555' });
    await type('Email Address*', ' leo@example.com ');
    await press('Add & Send Invitation');
    await standsOn('MemberProfile');
    expect(contact).toMatchObject({ email: 'leo@example.com', phone: '555' });
    expect(memberIn(world, KICKERS, LEO)?.status).toBe(EMemberStatus.Invited);
  });

  test('fails for a member without any contact', async () => {
    takeLeosAccount();
    Object.assign(clubPerson(world, LEO) ?? {}, { memberUsers: [] });
    await enter('organiser', KICKERS);
    await open('MemberProfile', { memberId: LEO });
    await press('Send Invitation');
    await sees(/^This member has no access/);
    await press('Send Invitation', screen.getByRole('dialog'));
    await sees(FAILED);
    await standsOn('MemberProfile');
  });

  test('leads nobody else to that screen', async () => {
    Object.assign(named('Ines')?.memberUsers[0] ?? {}, { email: '', userId: null });
    Object.assign(named('Ines') ?? {}, { userId: null });
    await enter('player', KICKERS);
    await open('ManageGroupMembers');
    await press('Options for Ines Moreau');
    await press('Send Message');
    await press('Send Invitation');
    await sees(FAILED);
    await standsOn('ManageGroupMembers');
  });
});

describe('adding', () => {
  test('somebody without an account is listed at once, and is invited in place of a message', async () => {
    await enter('organiser', KICKERS);
    await open('ManageGroupMembers');
    await open('AddMember');
    await type('First Name*', 'Abe');
    await type('Last Name*', 'Stone');
    await type('Email Address', 'abe@example.com');
    await press('Send Invitation');
    await press('Add');
    await standsOn('ManageGroupMembers');
    const status = () => memberIn(world, KICKERS, named('Abe')?.id ?? 0)?.status;
    expect(status()).toBe(EMemberStatus.None);

    await press('Options for Abe Stone');
    await press('Send Message');
    await press('Send Invitation');
    await sees('The invitation has been successfully sent.');
    expect(status()).toBe(EMemberStatus.Invited);
  });

  test('a lost connection keeps the form, and the member joins the ticked subgroups', async () => {
    await enter('organiser', EASTSIDE);
    await open('AddMember');
    await type('First Name*', 'Nia');
    await type('Last Name*', 'Stone');
    await type('Email Address', 'nia@example.com ');
    await press('Select Subgroup');
    await press('Eastside United U12');
    await press('Done');
    testServer.cut(/^POST .*\/members/);
    await press('Add');
    await sees(FAILED);
    await press('Ok');

    await press('Add');
    await standsOn('HomeScreen');
    expect(groupsOf(named('Nia')?.id)).toEqual([EASTSIDE, EASTSIDE_U12]);
  });

  test.each([
    ['AgeSelect', { setAgeGroup: () => {}, setYouthGroup: () => {} }, 'Adult'],
    ['AddOtherGroupMember', { groupId: KICKERS }, 'Admins'],
  ] as [RouteName, Routes[RouteName], string][])(
    'a second press on "Done" in %s leaves the form below open',
    async (route, params, choice) => {
      await enter('organiser', EASTSIDE);
      await open('AddMember');
      await open(route, params);
      await press(choice);
      pressTwice('Done');
      await standsOn('AddMember');
    },
  );

  test('whose answer is lost, nobody is added twice', async () => {
    await enter('organiser', KICKERS);
    await open('AddMember');
    await type('First Name*', '  ');
    await type('Last Name*', 'Stone');
    expect(isEnabled('Add')).toBe(false);
    await type('First Name*', 'Nia');
    await press('Send Invitation');
    testServer.loseAnswer(/^POST .*\/members/);
    await press('Add');
    await standsOn('HomeScreen');

    await open('AddMultipleMembers');
    const cells = { 'First Name*': 'Abe', 'Last Name*': 'Stone', 'Email Address': 'abe@example.com' };
    for (const [label, value] of Object.entries(cells))
      fireEvent.change(within(rowOf('Member 1')).getByPlaceholderText(label), { target: { value } });
    testServer.loseAnswer(/^POST .*\/bulk/);
    await press('Add');
    await standsOn('HomeScreen');

    await open('AddGuardianParent', { memberId: LEO });
    for (const [label, value] of Object.entries(cells)) await type(`${label.replace('*', '')}*`, value);
    testServer.loseAnswer(/^POST .*\/memberusers/);
    await press('Add');
    await standsOn('HomeScreen');
    expect(world.members.filter(({ lastName }) => lastName === 'Stone')).toHaveLength(2);
    expect(clubPerson(world, LEO)?.memberUsers).toHaveLength(2);
  });

  test('subgroups that could not be read can be read again', async () => {
    const { store } = await openAppAs('organiser');
    testServer.fail(/^GET .*\/clubs\/\d+\/groups/, 500, '', 2);
    await act(async () => store.dispatch(dispatchSelectGroup(EASTSIDE)));
    await allHeard();
    await open('AddMember');
    await press('Try again');
    await press('Select Subgroup');
    await standsOn('SelectSubgroup');
  });

  test('several rows are checked together, and only the filled ones are sent', async () => {
    await enter('organiser', KICKERS);
    await open('AddMultipleMembers');
    const fill = (label: string, value: string) =>
      fireEvent.change(within(rowOf('Member 1')).getByPlaceholderText(label), { target: { value } });
    fill('First Name*', 'Nia');
    fill('Last Name*', 'Stone');
    await press('Add');
    await sees('Please provide an email');
    fill('Email Address', 'nia@example.com');
    await seesNo('Please provide an email');
    await press('Add');
    await standsOn('HomeScreen');
    expect(groupsOf(named('Nia')?.id)).toEqual([KICKERS]);
  });

  test('from another club it is the primary contact who is copied', async () => {
    const leo = clubPerson(world, LEO);
    leo?.memberUsers.unshift({
      id: 9001,
      firstName: 'Sun',
      lastName: 'Park',
      email: 'sun@example.com',
      phone: null,
      relation: 'Mother',
      isPrimary: false,
    });
    await enter('organiser', EASTSIDE);
    await open('AddOtherGroupMember', { groupId: KICKERS });
    await sees('Leo Park');
    within(rowOf('Ines Moreau')).getByText('Added');
    await press('Add Leo Park');
    await allHeard();
    within(rowOf('Leo Park')).getByText('Added');
    expect(membersOf(world, EASTSIDE).filter(({ lastName }) => lastName === 'Park')).toMatchObject([
      { firstName: 'Leo' },
    ]);
  });

  test('from another club a child is copied itself, and not taken for its parent', async () => {
    await enter('organiser', KICKERS);
    await open('AddOtherGroupMember', { groupId: EASTSIDE });
    // The father of June is in the group already.
    for (const child of ['Ada Whitfield', 'June Okafor']) await press(`Add ${child}`);
    await allHeard();
    within(rowOf('June Okafor')).getByText('Added');
    expect(world.members.slice(-2)).toMatchObject([
      { firstName: 'Ada', userId: PARENT, memberUsers: [{ firstName: 'Dana', userId: PARENT }] },
      { firstName: 'June' },
    ]);
  });

  test('from another club nobody without an address is copied twice, not even while it is unknown who is there', async () => {
    takeLeosAccount();
    await enter('organiser', EASTSIDE);
    await open('AddOtherGroupMember', { groupId: KICKERS });
    await press('Add Leo Park');
    await back();

    testServer.fail(new RegExp(`^GET .*/groups/${EASTSIDE}/members`));
    await open('AddOtherGroupMember', { groupId: KICKERS });
    await press('Add Leo Park');
    await allHeard();
    within(rowOf('Leo Park')).getByText('Added');
    await back();
    await open('AddOtherGroupMember', { groupId: KICKERS });
    within(rowOf('Leo Park')).getByText('Added');
    expect(allMembersOf(world, EASTSIDE).filter(({ lastName }) => lastName === 'Park')).toHaveLength(1);
  });

  test('to a subgroup it keeps the other groups, and offers nobody who is in it', async () => {
    await enter('organiser', EASTSIDE);
    await open('AddSubGroupMembers', { groupId: EASTSIDE_U10, parentGroupId: EASTSIDE });
    await sees('Ada Whitfield');
    within(rowOf('Grace Kim')).getByText('Added');
    // She leaves her other subgroup while the list is on show.
    const ada = named('Ada')?.id;
    world.memberships = world.memberships.filter((known) => known.memberId !== ada || known.groupId !== EASTSIDE_U12);
    testServer.fail(/^PUT .*\/groups$/);
    await press('Add Ada Whitfield');
    await press('Ok');
    await press('Add Ada Whitfield');
    await allHeard();
    expect(groupsOf(named('Ada')?.id)).toEqual([EASTSIDE, EASTSIDE_U10]);
  });
});

describe('the editor', () => {
  async function saveAllButRole() {
    await enter('organiser', KICKERS);
    await edit(LEO);
    await type('Position', 'Keeper');
    await press('Membership');
    testServer.fail(/^POST .*roles/);
    await press('Save');
    await sees('Failed updating member role');
    await press('Ok');
  }

  test('tells of a role that was not saved, and then sends only what is still missing', async () => {
    await saveAllButRole();
    await press('Save');
    await standsOn('MemberProfile');
    await sees('Keeper');
    expect(memberIn(world, KICKERS, LEO)?.roles).toEqual([ERole.Membership]);
    expect(testServer.calls(new RegExp(`^PUT .*members/${LEO}$`))).toHaveLength(1);
  });

  test('has no draft left where all but a role was saved', async () => {
    await saveAllButRole();
    await back();
    await standsOn('MemberProfile');
  });

  test('leaves what somebody else has changed meanwhile, also when a first try has failed', async () => {
    await enter('organiser', KICKERS);
    await edit(LEO);
    await type('Position', 'Keeper');
    await press('Membership');
    const leo = clubPerson(world, LEO);
    Object.assign(leo ?? {}, { number: '99', dateOfBirth: '1999-09-09T00:00:00' });
    testServer.fail(/^PUT .*members/);
    testServer.fail(/^POST .*roles/);
    await press('Save');
    await sees('Failed updating member detail');
    await press('Ok');
    expect([field('Position').value, field('Jersey Number').value]).toEqual(['Keeper', '99']);
    Object.assign(leo ?? {}, { number: '98' });
    await press('Save');
    await standsOn('MemberProfile');
    expect(leo).toMatchObject({ position: 'Keeper', number: '98', dateOfBirth: '1999-09-09' });
    expect(memberIn(world, KICKERS, LEO)?.roles).toEqual([ERole.Membership]);
  });

  test('takes the own admin role last, as the details need it', async () => {
    const me = memberIdOf(KICKERS, ORGANISER);
    Object.assign(membershipOf(world, KICKERS, me) ?? {}, { roles: [ERole.Admin] });
    await enter('organiser', KICKERS);
    await edit(me);
    await type('Position', 'Keeper');
    await press('Admin');
    const details = testServer.hold(/^PUT .*members/);
    await press('Save');
    await details.reached;
    await allHeard();
    expect(testServer.calls(/^DELETE/)).toEqual([]);
    details.release();
    await standsOn('MemberProfile');
    expect(memberIn(world, KICKERS, me)).toMatchObject({ position: 'Keeper', roles: [] });
  });

  test("lets a parent change their child's details, but not the subgroups", async () => {
    await enter('parent', EASTSIDE);
    await edit(named('Theo')?.id ?? 0);
    await type('Jersey Number', '9');
    await seesNo(/Subgroup/);
    testServer.loseAnswer(/^PUT .*members/);
    await press('Save');
    await standsOn('MemberProfile');
    expect(named('Theo')?.number).toBe('9');
  });

  test('neither demotes nor removes the owner', async () => {
    await enter('organiser', KICKERS);
    await edit(memberIdOf(KICKERS, ORGANISER));
    await press('Admin');
    await press('Save');
    await sees(OWNER_STAYS);
    await press('Ok');
    await press('Remove this member');
    await sees(OWNER_STAYS);
    expect(testServer.calls(/^DELETE/)).toEqual([]);
  });

  test('takes one child out of the group and leaves the family in it', async () => {
    await enter('parent', EASTSIDE);
    await edit(named('Theo')?.id ?? 0);
    await press('Remove this member');
    await sees('Are you sure you want to delete Theo Whitfield?');
    await press('Delete');
    await standsOn('ManageGroupMembers');
    const family = membersOf(world, EASTSIDE).filter(({ userId }) => userId === PARENT);
    expect(family.map(({ firstName }) => firstName)).toEqual(['Dana', 'Ada']);
  });

  test('closes the group for whoever has no member left in it', async () => {
    const store = await enter('player', KICKERS);
    await edit(LEO);
    await press('Remove this member');
    await press('Delete');
    await standsOn('SelectGroupList');
    expect(store.getState().group.selectedGroup).toBeUndefined();
  });

  test('changes the subgroups of a member', async () => {
    await enter('organiser', EASTSIDE);
    await edit(named('Theo')?.id ?? 0);
    await press('Select Subgroup, Eastside United U10');
    await press('Eastside United U10');
    await press('Eastside United U10');
    await allHeard();
    expect(isEnabled('Done')).toBe(false);
    await press('Eastside United U10');
    // Another admin puts him into the other one meanwhile.
    addMembership(world, { groupId: EASTSIDE_U12, memberId: named('Theo')?.id ?? 0, status: EMemberStatus.Enabled });
    await press('Done');
    await press('Select Subgroup, Eastside United U12');
    await press('Eastside United U10');
    await press('Done');
    await sees('Eastside United U10, Eastside United U12');
  });

  test('keeps the chosen subgroups when the user may not manage them any more', async () => {
    await enter('organiser', EASTSIDE_U10);
    await edit(named('Theo')?.id ?? 0);
    await press(/^Select Subgroup/);
    await press('Eastside United U12');
    manageOnly([EASTSIDE_U10]);
    await press('Done');
    await sees("You don't have authority to do this.");
    await press('Ok');
    await standsOn('SelectSubgroup');
    expect(isEnabled('Done')).toBe(true);
  });
});

test('an admin of teams, not of their club, puts members into those teams, and leaves the other ones as they are', async () => {
  const u12 = world.groups.find(({ id }) => id === EASTSIDE_U12);
  if (u12) world.groups.push({ ...u12, id: 9100, name: 'Eastside United U14' });
  const theo = named('Theo')?.id ?? 0;
  addMembership(world, { groupId: 9100, memberId: theo, status: EMemberStatus.Enabled });
  manageOnly([EASTSIDE_U10, EASTSIDE_U12]);
  await enter('organiser', EASTSIDE_U10);
  await edit(theo);
  await press('Select Subgroup, Eastside United U10, Eastside United U14');
  await seesNo('Eastside United U14');
  await press('Eastside United U12');
  await press('Done');
  await sees('Eastside United U10, Eastside United U12, Eastside United U14');
  expect(groupsOf(theo)).toContain(9100);

  await open('AddMember');
  await press('Select Subgroup');
  await sees('Eastside United U12');
  await seesNo('Eastside United U14');
});

test.each([
  ['EditMember', /^GET .*clubs.*members.*groups/],
  ['AddMember', /^GET .*clubs\/\d+\/groups/],
] as const)('%s shows that the subgroups are still loading', async (route, call) => {
  const { store } = await openAppAs('organiser');
  testServer.hold(call, 9);
  await act(async () => store.dispatch(dispatchSelectGroup(EASTSIDE)));
  await allHeard();
  if (route === 'AddMember') await open(route);
  else await edit(named('Theo')?.id ?? 0);
  screen.getByRole('progressbar', { name: 'Loading' });
  await finishCalls();
  await press(/^Select Subgroup/);
  await standsOn('SelectSubgroup');
});

test('a user changes a contact of their own member, with a valid address only', async () => {
  const sun = {
    id: 9001,
    firstName: 'Sun',
    lastName: 'Park',
    email: 'sun@example.com',
    phone: '555',
    relation: null,
    isPrimary: false,
  };
  clubPerson(world, LEO)?.memberUsers.push(sun);
  await enter('player', KICKERS);
  await open('EditGuardianParent', { memberId: LEO, memberuserId: sun.id });
  await type('Email Address', 'sun');
  await press('Save');
  await sees('Please input right email address');
  await type('Email Address', 'sun@example.org');
  await type('Phone Number', '');
  // An admin adds to it meanwhile.
  Object.assign(sun, { relation: 'Mother' });
  await press('Save');
  await standsOn('HomeScreen');
  expect(sun).toMatchObject({ email: 'sun@example.org', phone: null, relation: 'Mother' });
});

test('subgroups that could not be read do not count as none', async () => {
  await enter('organiser', EASTSIDE);
  testServer.fail(/^GET .*clubs.*members.*groups/);
  await open('MemberProfile', { memberId: named('Theo')?.id ?? 0 });
  await sees('The subgroups could not be loaded.');
  await seesNo('Subgroup');
  await press('Try again');
  await sees('Eastside United U10');
});

test("an admin removes another member's photo as an admin, and changes nothing else", async () => {
  await enter('organiser', KICKERS);
  await open('MemberProfile', { memberId: LEO });
  // Leo gets another number meanwhile.
  Object.assign(clubPerson(world, LEO) ?? {}, { number: '99' });
  await press('Change photo');
  await press('Remove Event Photo');
  await allHeard();
  expect(clubPerson(world, LEO)).toMatchObject({ photo: undefined, number: '99' });
  expect(testServer.calls(/^PUT .*\/users\/.*\/members/)).toEqual([]);
});

test.each([
  ['the whole club', [ERole.Admin], 1],
  ['one subgroup', [], 0],
])('an admin of %s is offered what changes the list of subgroups accordingly', async (_whose, roles, count) => {
  Object.assign(membershipOf(world, EASTSIDE, memberIdOf(EASTSIDE, ORGANISER)) ?? {}, { roles });
  await enter('organiser', EASTSIDE_U10);
  await open('SubGroupList');
  await sees('Eastside United U12');
  expect(buttonsNamed('Add Subgroup')).toHaveLength(count);
  expect(buttonsNamed('Sort')).toHaveLength(count);
});

test('a new order of the subgroups counts only once it is saved', async () => {
  await enter('organiser', EASTSIDE);
  await open('SubGroupList');
  await press('Sort');
  await allHeard();
  // Nothing has moved yet.
  await act(async () => goBack());
  await seesNo('Discard this draft?');
  await open('SubGroupList');
  await press('Sort');
  await allHeard();
  fireEvent.keyDown(screen.getByRole('slider', { name: 'Move Eastside United U12' }), { key: 'ArrowUp' });
  // Another admin adds a subgroup meanwhile.
  const u12 = world.groups.find(({ id }) => id === EASTSIDE_U12);
  if (u12) world.groups.push({ ...u12, id: 9100, name: 'Eastside United U14' });
  testServer.fail(/^PUT .*\/groups$/);
  await press('Save');
  await sees(FAILED);
  await press('Ok');
  await press('Save');
  await sees('Add Subgroup');
  await back();
  await open('SubGroupList');
  expect(screen.getAllByText(/^Eastside United U/).map(({ textContent }) => textContent)).toEqual([
    'Eastside United U12',
    'Eastside United U10',
    'Eastside United U14',
  ]);
});
