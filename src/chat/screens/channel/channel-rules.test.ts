import { expect, test, vi } from 'vitest';
import { push } from '@/foundation/navigation/service';
import { readMembers } from '../../components/channel-kinds';
import { shareCardsOf } from '../../components/share-cards';
import { sampleChannel } from '../../legacy/sample-chat';
import type { ChatShareMessage } from '../../records';
import { channelTitle } from './channel-rules';

vi.mock('@/foundation/navigation/service');

const SENT = { type: 'regular', created_at: '' } as const;
const people = (names: string[]) => names.map((name, index) => ({ id: String(index + 1), name, image: '' }));

test.each([
  ['Kickers', 'group-7', ['Me', 'Ann'], 'Kickers'],
  ['', 'chat', [], ''],
  ['', 'chat', ['Me'], 'Not found'],
  ['', 'chat', ['Me', 'Ann', 'Bo'], 'Ann, Bo'],
  ['', 'chat', ['Me', 'Ann', 'Bo', 'Cy'], 'Ann, Bo, Cy ...'],
  ['', 'chat', ['Me', 'Ann', 'Bo', 'Cy', 'Di'], 'Ann, Bo, Cy ...'],
  // Ann has left.
  ['', 'private-1-2', ['Me'], 'Ann'],
])('the channel "%s" (%s) of %j is titled "%s"', (name, id, members, title) => {
  const channel = { ...sampleChannel, cid: `messaging:${id}`, data: { ...sampleChannel.data, name } };
  const written = people(['Me', 'Ann']).map((user) => ({ id: user.id, text: '', attachments: [], user, ...SENT }));
  const state = {
    ...channel.state,
    members: Object.fromEntries(people(members).map((user) => [user.id, { user }])),
    messages: written,
  };
  expect(channelTitle({ ...channel, state }, 1)).toBe(title);
});

test.each([
  ['all of whom', 2, ['1', '2']],
  ['only some of whom', 3, ['1', '2', '3']],
])('the members of a channel, %s are loaded', async (_, member_count, ids) => {
  const members = people(['Me', 'Ann', 'Bo', 'Support']).map((user) => ({
    user: user.name === 'Support' ? { ...user, id: 'support' } : user,
  }));
  const state = { ...sampleChannel.state, members: Object.fromEntries(members.slice(0, 2).entries()) };
  const data = { ...sampleChannel.data, member_count };
  const known = await readMembers({ ...sampleChannel, data, state, queryMembers: async () => members });
  expect(known.map(({ id }) => id)).toEqual(ids);
});

test.each([
  [
    { event: { eventInfo: { id: 7, title: 'Game' } }, group: { groupInfo: { id: '8', name: 'Club' } } },
    ['Game', 'Club'],
  ],
  [{ event: { eventInfo: { id: '7/../../users', title: 'Game' } } }, []],
  [{ group: { groupInfo: { id: 1.5, name: 'Club' } } }, []],
  [{ group: { groupInfo: { id: [8], name: 'Club' } } }, []],
  [{ event: { eventInfo: { id: 7, title: { not: 'a text' } } } }, ['']],
  [{ event: {} }, []],
])('a message with %j has the cards %j', (shared, titles) => {
  expect(shareCardsOf({ text: '', ...shared } as ChatShareMessage).map(({ title }) => title)).toEqual(titles);
});

test.each([
  [{ group: { id: '5', name: 'Club' } }, { id: 5 }],
  [{ group: { id: '5/../6' }, memberId: 31 }, undefined],
  [{}, undefined],
])('a shared event with %j opens its page for the user, with the group %j', (more, group) => {
  const [card] = shareCardsOf({ text: '', event: { eventInfo: { id: '7', ...more } } } as unknown as ChatShareMessage);
  card?.onPress();
  expect(push).toHaveBeenLastCalledWith('EventPage', { eventInfo: { id: 7, group } });
});
