/*
 * Feeds chat events through `withEvent` and checks the channel record that results: unread count,
 * own reactions, attachments and authors. The tests share one starting record, and `after` folds a
 * list of events over it or over a record from an earlier step. Some tests compare by identity,
 * because an unchanged part must remain the same object.
 */
import { expect, test } from 'vitest';
import type { ChatEventInfo, ChatMessageInfo } from '../records';
import { type ChannelRecord, withEvent } from './channel-record';

const ME = { id: '7', name: 'Ana', image: '' };
const BO = { id: '3', name: 'Bo', image: '' };
const READER = { id: ME.id, muted: new Set(['4']) };
/**
 * Takes a single digit: from 10 on, the time would be malformed.
 */
const at = (minute: number) => `2026-01-05T10:0${minute}:00.000Z`;

/**
 * The id comes from the minute, so two messages of the same minute are the same message unless
 * `fields` says otherwise.
 */
const written = (minute: number, fields: Partial<ChatMessageInfo> = {}): ChatMessageInfo => ({
  ...{ id: `m${minute}`, type: 'regular', text: 'Hi', attachments: [], user: BO, created_at: at(minute) },
  ...fields,
});
const arrives = (message: ChatMessageInfo): ChatEventInfo => ({ type: 'message.new', message });
const reads = (minute: number, user = ME): ChatEventInfo => ({ type: 'message.read', user, last_read: at(minute) });

/**
 * Ana has read up to minute 0 and Bo's message is from minute 1, so the count starts at 1.
 */
const channel: ChannelRecord = {
  data: { id: 'group-7', type: 'messaging', cid: 'messaging:group-7' },
  config: { reactions: true, replies: true, commands: [] },
  ...{ messages: [written(1)], hasOlder: false, members: {}, unread: 1, readNumber: 1 },
  read: { 7: { user: ME, last_read: at(0) } },
};
const after = (events: ChatEventInfo[], from = channel) =>
  events.reduce((record, event) => withEvent(record, event, READER), from);

// Times decide, not the order of arrival. After reading at minute 3 the count is 0, and a message
// from minute 2 that comes later leaves it there. After reading at minute 2, one from minute 3
// makes it 1.
test.each<[string, ChatEventInfo[], number]>([
  ['a message of somebody else', [arrives(written(2))], 2],
  ['the same message twice', [arrives(written(2)), arrives(written(2))], 2],
  ['one that was known before', [arrives(written(1))], 1],
  ['the user’s own, from another device', [arrives(written(2, { user: ME }))], 1],
  ['one of somebody who is muted', [arrives(written(2, { user: { ...BO, id: '4' } }))], 1],
  ['a system message', [arrives(written(2, { type: 'system' }))], 1],
  ['reading', [arrives(written(2)), reads(3)], 0],
  ['a message that comes after reading', [reads(2), arrives(written(3))], 1],
  ['a message from before reading that comes late', [reads(3), arrives(written(2))], 0],
  ['somebody else who reads', [reads(3, BO)], 1],
])('%s leaves as many unread as the service counts', (_, events, unread) => {
  const record = after(events);
  expect(record.unread).toBe(unread);
  // Events are made once more to an answer that may hold them already.
  expect(after(events, record)).toEqual(record);
});

test('a reaction belongs to its giver, though no event tells what the user has given before', () => {
  const reaction = { message_id: 'm1', type: 'like', user: ME, created_at: at(2) };
  const message = written(1, { own_reactions: undefined, reaction_counts: { like: 1 } });
  const own = (record: ChannelRecord) => record.messages[0]?.own_reactions?.map(({ type }) => type);
  const liked = after([{ type: 'reaction.new', message, reaction }]);
  expect(own(liked)).toEqual(['like']);
  // Bo's event carries no `own_reactions` either, so Ana's like has to be kept from the record
  // before it.
  const both = after([{ type: 'reaction.new', message, reaction: { ...reaction, type: 'wow', user: BO } }], liked);
  expect(own(both)).toEqual(['like']);
  expect(own(after([{ type: 'reaction.deleted', message, reaction }], both))).toEqual([]);
});

test('a picture does not load again because its address was signed anew', () => {
  const picture = (signature: string) => [{ type: 'image', image_url: `https://files.test/1.png?sig=${signature}` }];
  const known = after([arrives(written(2, { attachments: picture('a') }))]);
  const liked = after([{ type: 'message.updated', message: written(2, { attachments: picture('b') }) }], known);
  // `toBe` asks for the very same array: equal content would not do, and the new signature must
  // not replace the old address.
  expect(liked.messages[1]?.attachments).toBe(known.messages[1]?.attachments);
});

test('a new picture shows at the author’s earlier messages too, while presence changes none of them', () => {
  const known = { ...channel, messages: [written(1), written(2, { user: ME })], members: { 3: { user: BO } } };
  const changes = (user: typeof BO & { online?: boolean }) => after([{ type: 'user.presence.changed', user }], known);
  const photographed = { ...BO, image: 'https://files.test/bo.png' };
  expect(changes(photographed).messages.map(({ user }) => user)).toEqual([photographed, ME]);
  // Name and picture are as before, so even the list of messages must stay the same object.
  expect(changes({ ...BO, online: true }).messages).toBe(known.messages);
});
