import { expect, test } from 'vitest';
import type { ChatMessageInfo } from '../../records';
import { getLatestMessage, newestOf } from './preview-rules';

const at = (day: number) => new Date(2024, 2, day, 9, 5);
const user = { id: '1', name: 'Ann', image: '' };
const message: ChatMessageInfo = {
  id: 'a',
  type: 'regular',
  text: '',
  user,
  attachments: [],
  created_at: at(8).toISOString(),
};

test.each<[Partial<ChatMessageInfo> | undefined, string, string]>([
  [undefined, 'Nothing yet...', ''],
  [{ text: 'Hi', deleted_at: at(8).toISOString() }, 'Message deleted', ''],
  [{ text: 'Hi', status: 'failed' }, 'Message failed', ''],
  [{ text: 'Hi', created_at: at(7).toISOString() }, 'Hi', '07/03/24'],
  [{ command: 'giphy' }, '/giphy', '09:05'],
  [{ attachments: [{ type: 'image' }] }, '🏙 Attachment...', '09:05'],
  [{}, 'Empty message...', '09:05'],
])('the last message %j reads "%s" at "%s"', (last, text, created_at) => {
  expect(getLatestMessage(last && { ...message, ...last }, at(8))).toEqual({ text, created_at });
});

test.each([
  ['an older message', 7, 'Failed'],
  ['a newer message', 9, 'Arrived'],
])('a failed message below %s is the newest only if it was written last', (_, day, newest) => {
  const arrived = { ...message, text: 'Arrived', created_at: at(day).toISOString() };
  expect(newestOf([arrived, { ...message, text: 'Failed', status: 'failed' }])?.text).toBe(newest);
});
