// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { EASTSIDE, KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PLAYER } from '@server/world/people';
import { beforeEach, expect, test } from 'vitest';
import { until } from '@/foundation/testing/until';
import { GroupService } from '@/groups/service';
import {
  isEnabled,
  open,
  openAppAs,
  pass,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  stopClock,
  type,
} from '@/shell/testing/open-app';
import { dispatchCreateChannel, dispatchInviteMembers } from '../actions';
import { chatClientOf } from '../selectors';
import { CHANNELS, MESSAGE } from '../testing/calls';
import { requestFor } from './new-channel/choice';

const FAILED = 'The request cannot be completed at this time. Please try again later';

beforeEach(resetTestData);

async function kickersChatAs(name: string) {
  const { store } = await openAppAs(name);
  await until(() => expect(chatClientOf(store.getState())).not.toBeNull());
  const channel = chatClientOf(store.getState())?.channel('messaging', `group-${KICKERS}`);
  if (!channel) throw new Error('The chat is not connected.');
  await channel.watch();
  const people = Object.values(channel.state.members).map(({ user }) => user);
  const isMe = ({ id }: { id: string }) => id === chatClientOf(store.getState())?.userID;
  return { channel, me: people.find(isMe)?.name ?? '', other: people.find((user) => !isMe(user))?.name ?? '' };
}

test.each([
  [undefined, dispatchCreateChannel([9])],
  ['messaging:private-3-7', dispatchCreateChannel([3, 7, 9])],
  ['messaging:group-12', dispatchInviteMembers('group-12', [{ userId: 9 }])],
])('what is asked for with the channel %s', (channelId, request) => {
  expect(requestFor([{ userId: 9 }], channelId, [3, 7])).toEqual(request);
});

test('a chosen member outlasts a search, and the new chat opens', async () => {
  const { other } = await kickersChatAs('organiser');
  await open('CreateChannelChooseGroup');
  await open('CreateChannel', { groupId: KICKERS });
  expect(isEnabled('Create')).toBe(false);
  await press(other);
  await type('Search', 'zzz');
  await sees('Nobody to add.');
  await press('Create');
  await standsOn('Channel');
});

test('a search shows only those who match, also after a family that shares one account', async () => {
  await openAppAs('organiser');
  await open('CreateChannel', { groupId: EASTSIDE });
  await type('Search', 'whitfield');
  await sees('Theo Whitfield');
  await type('Search', 'kwame');
  await sees('Kwame Mensah');
  await seesNo(/Whitfield/);
});

test('an invitation offers only who is missing, keeps the choice when it fails, and ends in the channel', async () => {
  const { channel } = await kickersChatAs('organiser');
  await channel.removeMembers([String(PLAYER)]);
  await open('Channel', { channel });
  await press('Info');
  await press('Invite Members');
  await press('Leo Park');
  await seesNo('Kwame Mensah');
  testServer.fail(/POST .*members/);
  await press('Done');
  await sees(FAILED);
  await press('Ok');

  await press('Done');
  await standsOn('Channel');
  await until(() => expect(channel.state.members).toHaveProperty(String(PLAYER)));
});

test('a private chat that cannot be opened says so, and one lost answer does not keep it closed', async () => {
  const { channel, other } = await kickersChatAs('player');
  await open('ChatMembers', { channel });
  await press(`Options for ${other}`);
  testServer.cut(CHANNELS, 2);
  await press('Send Message');
  await sees(FAILED);
  await press('Ok');

  await press(`Options for ${other}`);
  testServer.cut(CHANNELS);
  await press('Send Message');
  await standsOn('Channel');
});

test('a player opened from a chat, and the next chat, take over nothing from the pages below', async () => {
  const { channel } = await kickersChatAs('player');
  await open('ViewPlayerInfo', { groupId: KICKERS, memberId: memberIdOf(KICKERS, 8) });
  await open('Channel', { channel, unreadCount: 5 });
  await open('ChatMembers', { channel });
  await press('Options for Maya Torres');
  await press('View Player Info');
  expect(await standsOn('ViewPlayerInfo')).toEqual({ userId: ORGANISER });
  await press('Back');

  await press('Options for Maya Torres');
  await press('Send Message');
  expect(await standsOn('Channel')).toMatchObject({ channel: { id: 'private-1-2' }, unreadCount: undefined });
});

test('presses on "Send" in quick succession share once, into the channel picked last', async () => {
  await kickersChatAs('player');
  const group = await GroupService.getGroupById(KICKERS);
  await open('SelectChat', { group });
  await press('Silver Lake Sunday Kickers');
  await press('Maya Torres');
  stopClock();
  for (const ms of [200, 200, 299]) {
    await press('Send');
    await pass(ms);
  }
  expect(testServer.calls(MESSAGE)).toEqual([]);
  await pass(1);
  expect(await standsOn('Channel')).toMatchObject({ channel: { id: 'private-1-2' } });
  expect(testServer.calls(MESSAGE)).toHaveLength(1);
});

test('the creator removes a member, whose row goes', async () => {
  const { channel, other } = await kickersChatAs('organiser');
  await open('ChatMembers', { channel });
  await sees('Admins');
  await press(`Options for ${other}`);
  await press('Remove Member');
  await press('Remove');
  await seesNo(other);
  await type('Search', other);
  await sees('No members found.');
});

test('a user who leaves does not return to the channel screen', async () => {
  const { channel, me } = await kickersChatAs('player');
  await open('CreateChannelChooseGroup');
  await open('Channel', { channel });
  await open('ChatMembers', { channel });
  await press(`Options for ${me}`);
  await press('Leave Channel');
  await press('Leave');
  await standsOn('CreateChannelChooseGroup');
});
