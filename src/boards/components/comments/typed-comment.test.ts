import { expect, test } from 'vitest';
import { eventTag, groupTag } from '../../posting';
import type { BoardCommentInfo, BoardUserInfo } from '../../records';
import { firstNameOf, payloadOf, restoreUnsent } from './typed-comment';

const reds = groupTag({ id: 7, name: 'Reds' });
const final = eventTag({ id: 8, title: 'Final' });
const target = { id: 31, user: { firstName: 'Sam' } } as BoardCommentInfo;

test('a reply goes out whole, with the ids of what it answers and tags without names', () => {
  expect(payloadOf({ text: 'I think Sam is right', tags: [reds, final], target }, 30)).toEqual({
    message: 'I think Sam is right',
    tags: [
      { type: 'Group', groupId: 7 },
      { type: 'Event', eventId: 8 },
    ],
    threadId: 30,
    parentId: 31,
  });
});

test.each([
  [
    { text: ' ', tags: [] },
    { text: 'First', tags: [reds], target },
  ],
  [
    { text: 'Second', tags: [reds, final] },
    { text: 'First\nSecond', tags: [reds, final], target },
  ],
])('an unsent comment comes back into a field that holds %j', (typed, field) => {
  expect(restoreUnsent({ text: 'First', tags: [reds], target }, typed)).toEqual(field);
});

test('an author with only a whole name is answered by its first word', () => {
  expect(firstNameOf({ name: 'Sam de Vries' } as BoardUserInfo)).toBe('Sam');
});
