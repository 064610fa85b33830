import { expect, test } from 'vitest';
import type { ChatMessageInfo } from '../../records';
import { dayText, type Row, rowsOf } from './rows';

const user = (id: string) => ({ id, name: id, image: '' });
const at = (time: string) => new Date(`2024-03-${time}`).toISOString();
const by = (id: string, time: string, more?: Partial<ChatMessageInfo>): ChatMessageInfo => ({
  ...{ id: id + time, type: 'regular', status: 'received', text: 'Hi', attachments: [] },
  user: user(id),
  created_at: at(time),
  ...more,
});
const each = (field: keyof Row, messages: ChatMessageInfo[], read = {}) =>
  rowsOf({ messages, read }, '1')
    .map((row) => row[field])
    .reverse();

test('a date stands above the first message of each day, a week apart and after a deleted one too', () => {
  const deleted = by('1', '11T09:00', { deleted_at: at('11T10:00') });
  const messages = [by('1', '04T09:00'), by('2', '04T23:59'), deleted, by('1', '12T00:00')];
  expect(each('startsDay', messages)).toEqual([true, false, true, true]);
});

test.each<[string, ChatMessageInfo, string[]]>([
  ['the same author', by('1', '04T09:02'), ['top', 'middle', 'bottom']],
  ['another author', by('2', '04T09:02'), ['top', 'bottom', 'single']],
  ['no author', by('2', '04T09:02', { user: null }), ['top', 'bottom', 'single']],
  ['a pause', by('1', '04T09:30'), ['top', 'bottom', 'single']],
  ['a system message', by('1', '04T09:02', { type: 'system' }), ['top', 'bottom', 'single']],
  ['a failure', by('1', '04T09:02', { status: 'failed' }), ['top', 'bottom', 'single']],
])('a run of two messages, then %s', (_case, third, styles) => {
  expect(each('groupStyle', [by('1', '04T09:00'), by('1', '04T09:01'), third])).toEqual(styles);
});

test("a message is read once somebody else has read so far: the user's own reading does not count", () => {
  const read = {
    1: { user: user('1'), last_read: at('04T12:00') },
    2: { user: user('2'), last_read: at('04T09:30') },
  };
  expect(each('readBy', [by('1', '04T09:00'), by('1', '04T10:00')], read)).toEqual([true, false]);
});

test.each([
  ['12T00:01', 'Today'],
  ['11T23:59', 'Yesterday'],
  ['06T09:00', 'Wednesday'],
  ['05T09:00', 'March 5, 2024'],
])('on the 12th, %s is "%s"', (time, text) => expect(dayText(at(time), new Date(at('12T08:00')))).toBe(text));
