// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { withoutEmptyLists } from '@server/testing/without-empty-lists';
import { KICKERS } from '@server/world/groups';
import type { World } from '@server/world/world';
import { act } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { EEventType } from '@/foundation/enums';
import { allHeard } from '@/foundation/testing/under-way';
import { dispatchSelectGroup } from '@/groups/actions';
import { open, openAppAs, press, resetTestData, sees, seesNo, standsOn, type } from './testing/open-app';

vi.unmock('@/explore/screens/home/HomeScreenContainer');

// Each of these depends on a list that is empty, and that this back end therefore answers without a body.

let world: World;
beforeEach(async () => {
  await resetTestData();
  world = await testServer.world();
  testServer.rewrite = withoutEmptyLists;
});

test('who has no group yet finds those near home', async () => {
  Object.assign(world, { events: [], members: [], memberships: [] });
  await openAppAs('player');
  await sees('Communities & groups near you');
});

test('a group without events says so', async () => {
  world.events = [];
  await openAppAs('player');
  await open('GroupPage', { groupId: KICKERS });
  await sees('No Upcoming Events');
});

test('an event to which the whole group has replied shows no error', async () => {
  const event = world.events.find(({ groupId }) => groupId === KICKERS);
  Object.assign(event ?? {}, { eventType: EEventType.GroupEvent });
  await openAppAs('organiser');
  testServer.answer('/noreplies', '', Infinity);
  await open('ParticipantList', { details: { id: event?.id ?? 0 } });
  await sees('Not replied (0)');
  await seesNo(/There was an error/);
});

test('who is no longer in a group reads that', async () => {
  await openAppAs('coach');
  await open('GroupSchedule', { info: { id: KICKERS } });
  await sees('You are no longer in this group.');
});

test('the last request to join a group can be rejected', async () => {
  await openAppAs('organiser');
  await open('JoinRequests', { groupId: KICKERS });
  await press('Reject Zoe Katz');
  await sees('No join requests');
});

test('somebody whose name no member has can be added', async () => {
  const { store } = await openAppAs('organiser');
  await act(async () => store.dispatch(dispatchSelectGroup(KICKERS)));
  await allHeard();
  await open('AddMember');
  await type('First Name*', 'Nia');
  await type('Last Name*', 'Stone');
  await press('Send Invitation');
  await press('Add');
  await standsOn('HomeScreen');
  expect(world.members.filter(({ firstName }) => firstName === 'Nia')).toHaveLength(1);
});
