/*
 * Builds one fixed channel and a client around it from constants, so that chat parts can be drawn
 * without a connection. The messages cover a case each: a system line, replies, a reaction, a
 * file, a deleted message and a failed one. Calls on the channel and the client settle at once and
 * change nothing, and listeners are accepted but not called. The client answers every request for
 * a channel with the same object.
 */
import type { ChatChannel, ChatClient } from '../client/chat-client';
import { UnsentStore } from '../client/unsent-store';
import type { ChatMessageInfo } from '../records';

/**
 * Returns a promise, so callers that await a call or chain onto it go on as after a success.
 */
const nothing = async () => undefined;
/**
 * Ignores the listener, but still returns a function, because a subscriber calls the result to
 * unsubscribe.
 */
const neverCalls = () => () => undefined;

const me = { id: '1', name: 'Maya Torres', image: '', role: 'user', total_unread_count: 0 };
const ana = { id: '2', name: 'Ana Reyes', image: '' };
const leo = { id: '3', name: 'Leo Park', image: '' };

const created_at = '2021-01-05T15:05:00Z';
/**
 * Spread first into each message, so that fields named after it win, as `type: 'system'` does. The
 * type leaves out `id` and `user`, so a message that forgets one does not compile. The spread is
 * shallow: messages without attachments of their own share this one empty array.
 */
const sent: Omit<ChatMessageInfo, 'id' | 'user'> = {
  type: 'regular',
  status: 'received',
  text: '',
  attachments: [],
  created_at,
};

const messages: ChatMessageInfo[] = [
  { ...sent, id: 'renamed', user: me, type: 'system', text: 'Maya updated the chat information.' },
  { ...sent, id: 'hello', user: ana, text: 'Hello all!' },
  { ...sent, id: 'question', user: ana, text: 'Who brings the ball?', reply_count: 2 },
  {
    ...sent,
    id: 'answer',
    user: me,
    text: 'I do.',
    reply_count: 1,
    latest_reactions: [{ message_id: 'answer', type: 'like', user: ana, created_at }],
    reaction_counts: { like: 1 },
  },
  {
    ...sent,
    id: 'rules',
    user: leo,
    attachments: [{ type: 'file', title: 'House rules.pdf', mime_type: 'application/pdf', file_size: 20_480 }],
  },
  { ...sent, id: 'deleted', user: leo, deleted_at: created_at },
  { ...sent, id: 'unsent', user: me, text: 'And the bibs.', status: 'failed' },
];

/** A channel for the gallery, which has no server: it never changes, and its calls do nothing. */
export const sampleChannel: ChatChannel = {
  type: 'messaging',
  id: 'sample',
  cid: 'messaging:sample',
  data: { id: 'sample', type: 'messaging', cid: 'messaging:sample', member_count: 3 },
  state: {
    messages,
    hasOlder: false,
    members: Object.fromEntries([me, ana, leo].map((user) => [user.id, { user }])),
    read: {},
    typing: { [ana.id]: { user: ana } },
    isRemoved: false,
  },
  config: { reactions: true, replies: true, commands: [] },
  subscribe: neverCalls,
  keepPlace: neverCalls,
  countUnread: () => 0,
  upload: async () => ({ type: 'file' }),
  queryMembers: async () => [],
  watch: nothing,
  loadOlder: nothing,
  markRead: nothing,
  sendMessage: nothing,
  sendAction: nothing,
  sendReaction: nothing,
  deleteReaction: nothing,
  keystroke: nothing,
  update: nothing,
  addMembers: nothing,
  removeMembers: nothing,
};

export const sampleClient: ChatClient = {
  user: me,
  userID: me.id,
  isOnline: true,
  unsent: new UnsentStore(me.id),
  resume: () => undefined,
  // Type and id are ignored.
  channel: () => sampleChannel,
  queryChannels: async () => [sampleChannel],
  on: neverCalls,
  deleteMessage: nothing,
  flagMessage: nothing,
  muteUser: nothing,
  addDevice: nothing,
  removeDevice: nothing,
  disconnect: nothing,
};
