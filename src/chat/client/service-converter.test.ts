import { expect, test } from 'vitest';
import { channelOf, eventOf, messageOf, momentOf } from './service-converter';
import type { ServiceChannelState, ServiceEvent, ServiceMessage } from './service-records';

// The service's records as its documentation and other people's logs show them. They are written by hand on purpose: the local
// server's would hide a mistake that client and server share.

const ME = { id: '7', name: 'Ana Ruiz', image: '' };

/** Old records hold what their types don't allow. */
const old = <Value>(record: object) => record as Value;

const KICKERS = old<ServiceChannelState>({
  channel: {
    id: 'group-7',
    type: 'messaging',
    cid: 'messaging:group-7',
    name: 'Kickers',
    image: 'https://pictures.test/7.png',
    created_by: { id: '3' },
    member_count: 12,
    last_message_at: '2026-01-05T09:58:01.12Z',
    frozen: false,
    own_capabilities: ['send-message', 'leave-channel'],
    config: {
      reactions: true,
      replies: true,
      max_message_length: 5000,
      commands: [{ name: 'giphy', args: '[text]', description: 'Post a random gif' }],
    },
  },
  messages: [],
  watcher_count: 2,
  membership: { user_id: '7', channel_role: 'channel_member' },
  members: [{ user_id: '3', user: { id: '3', name: 'Bo' }, channel_role: 'channel_moderator' }],
  read: [
    { user: { id: '3' }, last_read: '2026-01-05T09:30:00.1Z', unread_messages: 5 },
    { user: { id: '7' }, last_read: '2026-01-05T09:00:00Z', unread_messages: 2 },
  ],
});

test('a channel comes with its members, the user’s own unread messages and what the user may do', () => {
  expect(channelOf(KICKERS, ME.id, 25)).toMatchObject({
    data: {
      ...{ id: 'group-7', cid: 'messaging:group-7', name: 'Kickers', created_by: { id: '3' }, member_count: 12 },
      last_message_at: '2026-01-05T09:58:01.120Z',
    },
    config: { reactions: true, commands: [{ name: 'giphy' }], capabilities: ['send-message', 'leave-channel'] },
    members: { 3: { user: { name: 'Bo' }, is_moderator: true }, 7: { user: { id: '7' } } },
    read: { 3: { last_read: '2026-01-05T09:30:00.100Z' } },
    unread: 2,
    hasOlder: false,
  });
});

test('an old channel of which hardly anything is known is still a channel', () => {
  const nothing = { messages: null, members: null, read: null, membership: null };
  const channel = { id: '!members-x', type: 'messaging', cid: 'messaging:!members-x', name: null, config: null };
  expect(channelOf(old({ channel, ...nothing }), ME.id, 25)).toMatchObject({
    ...{ data: { id: '!members-x' }, config: { commands: [] }, messages: [], members: {}, read: {}, unread: 0 },
  });
  expect(channelOf(old({ channel: { ...channel, cid: 'livestream:1' } }), ME.id, 25)).toBeUndefined();
  expect(channelOf(old({ channel: null }), ME.id, 25)).toBeUndefined();
  expect(channelOf(null, ME.id, 25)).toBeUndefined();
});

const sent = {
  id: 'm1',
  type: 'regular',
  text: 'Hi',
  user: { id: '3', name: 'Bo' },
  created_at: '2026-01-05T10:00:00Z',
};

test.each<[string, object, object | undefined]>([
  [
    'a plain one',
    {},
    { type: 'regular', status: 'received', text: 'Hi', user: { id: '3', name: 'Bo' }, attachments: [] },
  ],
  ['without an author', { user: null }, { user: null }],
  ['of somebody without a name', { user: { id: '3' } }, { user: { id: '3', name: '', image: '' } }],
  [
    'with nothing in its lists',
    { attachments: null, latest_reactions: null, own_reactions: null, reaction_counts: null, mentioned_users: null },
    { attachments: [], latest_reactions: [], own_reactions: [], reaction_counts: {}, mentioned_users: [] },
  ],
  [
    'that is deleted, with all it held',
    { type: 'deleted', deleted_at: '2026-01-05T11:00:00.25Z', attachments: [{ type: 'image' }], event: {} },
    { type: 'regular', text: '', attachments: [], event: undefined, deleted_at: '2026-01-05T11:00:00.250Z' },
  ],
  ['that is deleted without a date', { type: 'deleted' }, { deleted_at: '2026-01-05T10:00:00.000Z' }],
  ['of an unknown type', { type: 'hologram' }, { type: 'regular' }],
  ['a preview', { type: 'ephemeral', command: 'giphy' }, { type: 'ephemeral', command: 'giphy' }],
  [
    'with an unknown attachment and a broken one',
    { attachments: [{ type: 'poll', title: 'When?', file_size: '2048' }, null, 'x'] },
    { attachments: [{ type: 'poll', title: 'When?', file_size: 2048 }] },
  ],
  [
    'that answers another',
    { quoted_message_id: 'm0', quoted_message: { id: 'm0', type: 'deleted', text: 'x', user: null } },
    { quoted_message: { id: 'm0', deleted_at: expect.any(String) } },
  ],
  [
    'with reactions',
    {
      latest_reactions: [{ type: 'like', user_id: '3', user: null }, { type: 'like' }],
      reaction_counts: { like: 2, wow: null },
    },
    { latest_reactions: [{ type: 'like', user: { id: '3' } }], reaction_counts: { like: 2 } },
  ],
  ['that shares nonsense', { event: 'party', group: null }, { event: undefined, group: undefined }],
  ['that belongs to a thread', { type: 'reply', parent_id: 'm0' }, undefined],
  ['without an id', { id: null }, undefined],
])('a message %s', (_, fields, expected) => {
  const message = messageOf(old<ServiceMessage>({ ...sent, ...fields }));
  if (expected) expect(message).toMatchObject(expected);
  else expect(message).toBeUndefined();
});

test('moments sort as text, however many decimals they came with', () => {
  const moments = ['45.5Z', '45.51Z', '45.510000001Z', '45Z', '45.123456789Z'].map((end) => `2026-01-05T10:00:${end}`);
  expect(
    moments
      .map(momentOf)
      .sort()
      .map((moment) => moment?.slice(17)),
  ).toEqual([...['45.000Z', '45.123Z', '45.500Z', '45.510Z', '45.510Z']]);
  expect([null, undefined, '', 'yesterday', 12].map(momentOf)).toEqual(Array(5).fill(undefined));
});

const about = { cid: 'messaging:group-7', channel_id: 'group-7', channel_type: 'messaging' };
const at = { created_at: '2026-01-05T10:00:00.123456789Z' };

test.each<[string, object, object | undefined]>([
  [
    'message.new',
    { ...about, message: { ...sent, own_reactions: [] }, unread_count: 4, total_unread_count: 4, unread_channels: 2 },
    // The count is that of all channels, and the user's own reactions are never in an event.
    { cid: about.cid, message: { id: 'm1', own_reactions: undefined }, total_unread_count: 4 },
  ],
  ['message.new', { ...about, message: { ...sent, type: 'reply' } }, undefined],
  ['message.deleted', { ...about, message: sent, hard_delete: true }, { isErased: true, user: undefined }],
  [
    'message.read',
    { ...about, user: { id: '3' }, last_read_message_id: 'm1' },
    { user: { id: '3' }, last_read: '2026-01-05T10:00:00.123Z' },
  ],
  [
    'notification.mark_read',
    { channel_id: 'group-7', total_unread_count: 0 },
    { type: 'message.read', cid: about.cid, user: { id: '7' }, total_unread_count: 0 },
  ],
  ['notification.removed_from_channel', about, { cid: about.cid }],
  ['notification.channel_deleted', about, { type: 'notification.removed_from_channel' }],
  ['channel.updated', { ...about, channel: KICKERS.channel }, { channel: { name: 'Kickers' } }],
  ['user.updated', { user: { id: '3', name: 'Bo', online: true } }, { type: 'user.presence.changed', cid: undefined }],
  ['typing.stop', { ...about, user: { id: '3' } }, {}],
  ['typing.start', { ...about, cid: 'team:1' }, undefined],
  ['poll.closed', about, undefined],
])('the event "%s" with %o', (type, fields, expected) => {
  const event = eventOf(old<ServiceEvent>({ type, ...at, ...fields }), ME);
  if (expected) expect(event).toMatchObject({ type, ...expected });
  else expect(event).toBeUndefined();
});
