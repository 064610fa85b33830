// @vitest-environment happy-dom

import { leaveGroup } from '@server/api/members/membership-changes';
import { testServer } from '@server/testing/server';
import { EASTSIDE, EASTSIDE_U12, KICKERS, RUNNERS, sampleClubId } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import {
  EAgeGroup,
  EBoardPrivacy,
  EGenderComposition,
  EGroupPriority,
  EGroupPrivacy,
  EGroupType,
  ESkillLevel,
} from '@/foundation/enums';
import { navigationRef } from '@/foundation/navigation/router';
import { navigate } from '@/foundation/navigation/service';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { openAppAs, press, resetTestData } from '@/shell/testing/open-app';
import { type RunningApp, run as runIn } from '@/shell/testing/running-app';
import * as does from '../actions';
import { withPriority } from '../priority';
import type { GroupCreateInfo, GroupInfo, GroupUpdateInfo } from '../records';
import { isGroupAdmin } from '../selectors';

let app: RunningApp;
const state = () => app.store.getState();
const page = () => navigationRef.getCurrentRoute()?.name;
const dialog = () => state().common.globalModal;
const userId = () => state().user.profile?.id ?? 0;
const mine = (groupId: number) => state().group.myGroups?.find(({ id }) => id === groupId);

beforeEach(async () => {
  await resetTestData();
  app = await openAppAs('organiser');
  await until(() => expect(page()).toBe('HomeScreen'));
  await until(() => expect(state().group.myGroups).not.toBeNull());
  await allHeard();
});

const run = (request: { type: string }) => act(() => runIn(app, request));

async function openGroup(groupId: number): Promise<GroupInfo> {
  await act(async () => navigate('GroupHome', { groupId }));
  app.store.dispatch(does.getGroupHomeAction(userId(), groupId));
  await until(() => expect(state().group.selectedMember?.groupId).toBe(groupId));
  await allHeard();
  const group = state().group.selectedGroup;
  if (!group) throw new Error('No group is open');
  return group;
}

const draft: GroupCreateInfo = {
  name: 'Echo Park Early Birds',
  description: 'Football before work, twice a week.',
  location: DEFAULT_PLACE_DATA,
  groupPrivacy: EGroupPrivacy.Public,
  boardPrivacy: EBoardPrivacy.Public,
  filters: {
    groupType: EGroupType.Pickup,
    ageGroup: EAgeGroup.Adult,
    genderGroup: EGenderComposition.Co,
    skillLevel: ESkillLevel.Any,
    amenities: [],
    sports: [],
    topics: [100, 101, 102],
  },
};
const openWizard = () =>
  act(async () => navigate('CreateGroupStep5', { groupData: { ...draft, filters: { ...draft.filters, sports: [] } } }));
const created = async () => (await testServer.world()).groups.filter(({ name }) => name === draft.name);

test('a new group opens with a picture and a chat, and its founder may tell others of it', async () => {
  await openWizard();
  await run(does.dispatchCreateGroup({ ...draft, description: '   Football at dawn.   ' }));
  expect(dialog()).toMatchObject({ visible: true, error: { message: 'Description legnth fewer 20.' } });
  expect([page(), testServer.calls(/POST .*clubs/)]).toEqual(['CreateGroupStep5', []]);

  await run(does.dispatchCreateGroup(draft));
  await act(allHeard);
  const [group] = await created();
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'GroupHome',
    params: { groupId: group?.id, isNew: true },
  });
  expect(group).toMatchObject({ channelId: `group-${group?.id}`, photo: { name: expect.any(String) } });
  await until(() => expect(mine(group?.id ?? 0)).toBeDefined());
  expect(state().common.shareModal).toMatchObject({ visible: true, tagText: draft.name });
  await act(async () => state().common.shareModal?.onPress?.());
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'CreatePost', params: { group: { id: group?.id } } });
});

test.each([
  ['a sheet', () => press('Invite')],
  ['another page', () => act(async () => navigate('ManageMyGroups'))],
])('the founder of a group who has opened %s meanwhile is left alone', async (_what, goOn) => {
  await openWizard();
  const chat = testServer.hold(/POST .*\/channels/);
  await run(does.dispatchCreateGroup(draft));
  await screen.findByText('Invite');
  await goOn();
  chat.release();
  await act(allHeard);
  expect(await created()).toMatchObject([{ channelId: expect.any(String) }]);
  expect(state().common.shareModal?.visible).not.toBe(true);
});

test('a group that was created is never reported as failed', async () => {
  await openWizard();
  testServer.fail(/GET .*\/photos\/theme/);
  testServer.fail(/GET .*\/groups\/\d+$/, 500, '', 2);
  testServer.fail(/POST .*\/channels/);
  await run(does.dispatchCreateGroup(draft));
  expect(page()).toBe('GroupHome');
  expect(dialog().error).toBeUndefined();
  expect(await created()).toHaveLength(1);
});

test('a group whose answer is lost opens as created', async () => {
  await openWizard();
  testServer.loseAnswer(/^POST .*\/clubs$/);
  await run(does.dispatchCreateGroup(draft));
  expect(page()).toBe('GroupHome');
  expect(await created()).toHaveLength(1);
});

const updateOf = ({ filters, ...group }: GroupInfo): GroupUpdateInfo => ({
  name: 'Sunset Kickers',
  description: group.description,
  photo: group.photo,
  location: group.location,
  groupPrivacy: group.groupPrivacy,
  boardPrivacy: group.boardPrivacy,
  representativeId: userId(),
  filters: {
    groupType: filters.groupType,
    ageGroup: filters.ageGroup,
    genderGroup: filters.genderGroup,
    sports: filters.sports.map(({ id }) => id),
    topics: [],
  },
});

test.each(['and read again', 'and cannot be read again', 'while another one is open'])(
  'the changes to a group are saved %s',
  async (outcome) => {
    const before = await openGroup(KICKERS);
    if (outcome === 'while another one is open') await openGroup(RUNNERS);
    await act(async () => navigate('EditGroupInfo', { info: before }));
    const save = does.dispatchUpdateGroup(before.club.id, KICKERS, updateOf(before));
    testServer.fail(/^PUT .*\/clubs/);
    await run(save);
    expect(dialog()).toMatchObject({ headerText: 'Error in updating group', text: 'Please try again later' });
    expect([page(), mine(KICKERS)?.name]).toEqual(['EditGroupInfo', before.name]);

    if (outcome === 'and cannot be read again') testServer.fail(/GET .*\/groups\/\d+$/);
    await run(save);
    const saved = { name: 'Sunset Kickers', filters: { sports: before.filters.sports } };
    expect(mine(KICKERS)).toMatchObject(saved);
    expect(mine(KICKERS)?.members).toHaveLength(1);
    // The home that comes back into view selects its own group again.
    const isOwnHome = outcome !== 'while another one is open';
    await until(() => expect(state().group.selectedGroup).toMatchObject(isOwnHome ? saved : { id: RUNNERS }));
    await until(() => expect(isGroupAdmin(state())).toBe(isOwnHome));
    expect(page()).toBe('GroupHome');
  },
);

test('a group that the user has left is gone from the list, and no longer open', async () => {
  await openGroup(RUNNERS);
  const leave = does.dispatchLeaveGroup({
    userId: userId(),
    groupId: RUNNERS,
    memberId: memberIdOf(RUNNERS, userId()),
  });
  testServer.fail(/^DELETE .*\/members/);
  await run(leave);
  expect(dialog().text).toBe('Failed leaving group. Please try again');
  expect([page(), mine(RUNNERS)?.id]).toEqual(['GroupHome', RUNNERS]);

  await run(leave);
  expect(page()).not.toBe('GroupHome');
  expect([mine(RUNNERS), state().group.selectedGroup]).toEqual([undefined, undefined]);
});

test.each([
  ['whose answer is lost', () => testServer.loseAnswer(/^DELETE .*\/members/)],
  [
    'that was left elsewhere',
    async () => {
      const world = await testServer.world();
      world.memberships = world.memberships.filter(({ memberId }) => memberId !== memberIdOf(RUNNERS, userId()));
    },
  ],
])('a group %s is left', async (_, disturb) => {
  await openGroup(RUNNERS);
  const memberId = memberIdOf(RUNNERS, userId());
  await disturb();
  await run(does.dispatchLeaveGroup({ userId: userId(), groupId: RUNNERS, memberId }));
  expect(page()).not.toBe('GroupHome');
  expect(mine(RUNNERS)).toBeUndefined();
});

test('the list editor closes and shows what was saved, also when a change failed', async () => {
  await act(async () => navigate('EditMyGroupList'));
  const hidden = [RUNNERS, KICKERS, EASTSIDE, EASTSIDE_U12].map((id) => {
    const group = mine(id) as GroupInfo;
    return { ...group, members: group.members?.map((own) => ({ ...own, priority: EGroupPriority.Hidden })) };
  });
  testServer.loseAnswer(new RegExp(`/groups/${RUNNERS}/.*/priority`));
  testServer.fail(new RegExp(`/groups/${EASTSIDE}/.*/priority`));
  await run(does.dispatchUpdateHiddenGroups(hidden));
  expect(page()).toBe('SelectGroupList');
  expect(document.querySelector('[role=alertdialog]')?.textContent).toContain('Error in updating hidden groups.');
  document.querySelector<HTMLElement>('[role=alertdialog] button')?.click();
  await until(() => expect(mine(KICKERS)?.members?.[0]?.priority).toBe(EGroupPriority.Hidden));
  expect(mine(EASTSIDE_U12)?.members?.[0]?.priority).toBe(EGroupPriority.Normal);
});

test('a group that the user was removed from does not keep the list editor from saving the rest', async () => {
  await act(async () => navigate('EditMyGroupList'));
  const hidden = [RUNNERS, KICKERS].map((id) => withPriority(mine(id) as GroupInfo, EGroupPriority.Hidden));
  leaveGroup(await testServer.world(), RUNNERS, memberIdOf(RUNNERS, userId()));
  await run(does.dispatchUpdateHiddenGroups(hidden));
  expect(page()).toBe('SelectGroupList');
  expect(document.querySelector('[role=alertdialog]')).toBeNull();
  expect([mine(RUNNERS), mine(KICKERS)?.members?.[0]?.priority]).toEqual([undefined, EGroupPriority.Hidden]);
});

test('what the list editor has saved shows before the list is read again', async () => {
  await act(async () => navigate('EditMyGroupList'));
  const list = testServer.hold(/^GET .*\/users\/\d+\/groups/);
  await run(does.dispatchUpdateHiddenGroups([withPriority(mine(KICKERS) as GroupInfo, EGroupPriority.Pinned)]));
  expect(page()).toBe('SelectGroupList');
  expect(state().group.myGroups?.[0]).toMatchObject({ id: KICKERS, members: [{ priority: EGroupPriority.Pinned }] });
  list.release();
  await act(allHeard);
});

test('a subgroup is created, filled and deleted', async () => {
  await openGroup(EASTSIDE);
  const create = does.createSubgroupAction(memberIdOf(EASTSIDE, userId()), sampleClubId(EASTSIDE), 'Eastside U8');
  testServer.fail(/POST .*\/clubs/);
  await run(create);
  expect(dialog().text).toBe('The request cannot be completed at this time. Please try again later.');

  await run(create);
  const subgroups = () => state().group.selectedGroupMetaData?.subGroups.map(({ name }) => name);
  await until(() => expect(subgroups()).toContain('Eastside U8'));
  expect(subgroups()).not.toContain('Eastside United');
  const route = navigationRef.getCurrentRoute();
  expect(route).toMatchObject({ name: 'AddSubGroupMembers', params: { parentGroupId: EASTSIDE } });

  await openGroup(EASTSIDE_U12);
  await run(does.deleteSubgroupAction(sampleClubId(EASTSIDE), EASTSIDE_U12));
  expect(page()).toBe('SelectGroupList');
  expect(state().group.selectedGroup).toBeUndefined();
  await until(() => expect(mine(EASTSIDE_U12)).toBeUndefined());
});

const GENERAL = 'The request cannot be completed at this time. Please try again later.';
const PIN = 'This request cannot be completed at this time. Please try again later.';
const CONTACT = 9001;
const DISCUSSION = 9002;
const [organiser, parent] = [1, 3].map((user) => memberIdOf(EASTSIDE, user)) as [number, number];

/** What the changes below leave behind. */
async function stored() {
  const { members, memberships, groups } = await testServer.world();
  return {
    contacts: members.flatMap(({ memberUsers }) => memberUsers).filter(({ id }) => id === CONTACT).length,
    pinned: groups.find(({ id }) => id === EASTSIDE)?.discussionPinId,
    isInU12: memberships.some(({ groupId, memberId }) => groupId === EASTSIDE_U12 && memberId === parent),
  };
}

test.each([
  {
    what: 'a contact of somebody',
    request: does.deleteMemberuserByAdminAction(EASTSIDE, parent, CONTACT, organiser),
    of: parent,
    text: GENERAL,
    after: { contacts: 0 },
    next: 'GroupHome',
  },
  {
    what: 'an own contact',
    request: does.deleteMemberuserBySelfAction(1, EASTSIDE, organiser, CONTACT),
    of: organiser,
    text: GENERAL,
    after: { contacts: 0 },
    next: 'GroupHome',
  },
  {
    what: 'the subgroups of somebody',
    request: does.updateSubgroupsOfMemberAction(sampleClubId(EASTSIDE), parent, organiser, [EASTSIDE, EASTSIDE_U12]),
    text: GENERAL,
    after: { isInU12: true },
    next: 'GroupHome',
  },
  {
    what: 'the pinned discussion',
    request: does.pinDiscussionAction(EASTSIDE, DISCUSSION, organiser),
    text: PIN,
    after: { pinned: DISCUSSION },
    next: 'GroupSettings',
  },
])('a change of $what is made, or its failure told', async ({ request, of, text, after, next }) => {
  const { members, discussions } = await testServer.world();
  const member = members.find(({ id }) => id === of);
  const [contact] = member?.memberUsers ?? [];
  if (contact) member?.memberUsers.push({ ...contact, id: CONTACT, isPrimary: false });
  const [discussion] = discussions.filter(({ groupId }) => groupId === EASTSIDE);
  if (discussion) discussions.push({ ...discussion, id: DISCUSSION });
  await act(async () => navigate('GroupHome', { groupId: EASTSIDE }));
  await act(async () => navigate('GroupSettings'));

  const before = await stored();
  testServer.fail(/^(PUT|DELETE) /);
  await run(request);
  expect([page(), dialog().text]).toEqual(['GroupSettings', text]);

  await run(request);
  expect(await stored()).toEqual({ ...before, ...after });
  expect(page()).toBe(next);
});
