import { expect, test } from 'vitest';
import { shareCardsOf } from '../../components/share-cards';
import type { ChatShareMessage } from '../../records';
import { channelTitle } from './channel-rules';

const membersNamed = (names: string[]) =>
  Object.fromEntries(names.map((name, index) => [index + 1, { user: { id: String(index + 1), name, image: '' } }]));

test.each([
  ['Kickers', ['Me', 'Ann'], 'Kickers'],
  ['', [], ''],
  ['', ['Me'], 'Not found'],
  ['', ['Me', 'Ann', 'Bo'], 'Ann, Bo'],
  ['', ['Me', 'Ann', 'Bo', 'Cy'], 'Ann, Bo, Cy ...'],
  ['', ['Me', 'Ann', 'Bo', 'Cy', 'Di'], 'Ann, Bo, Cy ...'],
])('the channel "%s" of %j is titled "%s"', (name, members, title) => {
  expect(channelTitle(name, membersNamed(members), 1)).toBe(title);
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
