import { expect, test } from 'vitest';
import type { ChatMessageInfo } from '../../records';
import { getLatestMessage } from './preview-rules';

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
