// @vitest-environment happy-dom
import { leaveGroup } from '@server/api/members/membership-changes';
import { testServer } from '@server/testing/server';
import { removeGroup } from '@server/world/group-lifecycle';
import { ARROYO, KICKERS } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { ORGANISER, PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { APP_FORCE_REFRESH_START } from '@/foundation/common/actions';
import { EGroupPrivacy, EMemberStatus } from '@/foundation/enums';
import { open as openFromOutside } from '@/foundation/navigation/on-top';
import { action } from '@/foundation/store/actions';
import {
  back,
  field,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';

const NAME = 'Silver Lake Sunday Kickers';
const LOST = 'You are no longer in this group.';

const removeLeo = (world: World) => leaveGroup(world, KICKERS, memberIdOf(KICKERS, PLAYER));
const deleteKickers = (world: World) => removeGroup(world, KICKERS, ORGANISER);
/** As a back end may answer somebody who is not in a group. */
const refuseLeo = () => testServer.fail(/^GET .*\/users\/2\/groups\/101\/members/, 403, '', Number.POSITIVE_INFINITY);

const hideKickers = () => testServer.fail(/^GET .*\/groups\/101$/, 403, '', Number.POSITIVE_INFINITY);

/** The dialog, with nothing behind it but the list, which lacks the group. */
async function isToldOnce() {
  await sees(LOST);
  await standsOn('SelectGroupList');
  await press('Ok');
  await seesNo(LOST);
  await seesNo(/try again/i);
  await seesNo(NAME);
}

let app: Awaited<ReturnType<typeof openAppAs>>;

beforeEach(async () => {
  await resetTestData();
  app = await openAppAs('player');
  await open('SelectGroupList');
});

test.each([
  ['was removed', removeLeo],
  ['was removed, and may not even read that,', refuseLeo],
  ['was removed, and may not even see the group,', hideKickers],
  ['has lost the group to its deletion', deleteKickers],
])('who %s and opens it from the list reads that', async (_, change) => {
  change(await testServer.world());
  await press(NAME);
  await isToldOnce();
});

test.each([
  ['the members', () => press('14 Members')],
  ['the chat', () => press('Go to Group Chat')],
  ['the board', async () => press(await screen.findByRole('tab', { name: 'Board' }))],
  ['the schedule', () => press('Schedule')],
  ['what a pull reads', () => press('Refresh')],
  [
    'the home, back from a page above it,',
    async () => {
      await open('ManageMyGroups');
      await back();
    },
  ],
])('who was removed while the home is open, and is refused %s, leaves it with that reason alone', async (_, act) => {
  const world = await testServer.world();
  await press(NAME);
  await sees('14 Members');
  Object.assign(world.groups.find(({ id }) => id === KICKERS) ?? {}, { groupPrivacy: EGroupPrivacy.Private });
  removeLeo(world);
  await act();
  await isToldOnce();
});

test.each([EMemberStatus.Invited, EMemberStatus.None])(
  'who is in a group as "%s", as a member without an account may be, finds it open',
  async (status) => {
    const own = membershipOf(await testServer.world(), KICKERS, memberIdOf(KICKERS, PLAYER));
    Object.assign(own ?? {}, { status });
    await press(NAME);
    await sees('Schedule');
    await seesNo(LOST);
  },
);

test('the trainings of a group that was deleted meanwhile close with that reason', async () => {
  await press(NAME);
  await sees('14 Members');
  deleteKickers(await testServer.world());
  await press('Training');
  await isToldOnce();
});

test('who was removed while typing reads that too, and keeps the text', async () => {
  await press(NAME);
  await open('ManageGroupMembers');
  await open('AddMember');
  await type(/^First/, 'Bob');
  const world = await testServer.world();
  Object.assign(world.groups.find(({ id }) => id === KICKERS) ?? {}, { groupPrivacy: EGroupPrivacy.Private });
  removeLeo(world);
  act(() => void app.store.dispatch(action(APP_FORCE_REFRESH_START)));
  await sees(LOST);
  await press('Ok');
  expect(field(/^First/).value).toBe('Bob');
  await press('Back');
  await press('Discard');
  await back();
  await isToldOnce();
});

test('a push message about a lost group leaves a form of another group open', async () => {
  await open('GroupHome', { groupId: ARROYO });
  await open('AddMember');
  await type(/^First/, 'Bob');
  removeLeo(await testServer.world());
  await act(async () => openFromOutside('GroupHome', { groupId: KICKERS }));
  await sees(LOST);
  await press('Ok');
  await seesNo('Discard this draft?');
  await standsOn('AddMember');
  expect(field(/^First/).value).toBe('Bob');
  expect(app.store.getState().group.selectedGroup?.id).toBe(ARROYO);
});

test('a group that is lost while its tab is out of sight is told of on return', async () => {
  await press(NAME);
  await sees('14 Members');
  removeLeo(await testServer.world());
  await press(screen.getByTestId('tab-Explore'));
  await open('GroupSchedule', { info: { id: KICKERS } });
  await sees(LOST);
  expect(screen.queryByRole('dialog')).toBeNull();
  await back();
  await press(screen.getByTestId('tab-MyGroups'));
  await isToldOnce();
});

test('who was removed from a private group and asks to join again is a visitor there until somebody agrees', async () => {
  await press(NAME);
  await sees('14 Members');
  const world = await testServer.world();
  Object.assign(world.groups.find(({ id }) => id === KICKERS) ?? {}, { groupPrivacy: EGroupPrivacy.Private });
  removeLeo(world);
  await press(screen.getByTestId('tab-Explore'));
  await open('GroupPage', { groupId: KICKERS });
  await press('Join this group');
  await sees(`You have requested to join ${NAME}`);
  await press('Ok');
  await press(screen.getByTestId('tab-MyGroups'));
  await isToldOnce();
  expect(app.store.getState().ui.group.joinedGroups).toEqual([{ id: KICKERS, status: EMemberStatus.Requested }]);
  await open('GroupPage', { groupId: KICKERS });
  await sees('Pending');
});
