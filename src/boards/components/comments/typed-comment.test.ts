import { expect, test } from 'vitest';
import { eventTag, groupTag } from '../../posting';
import type { BoardCommentInfo, BoardUserInfo } from '../../records';
import { firstNameOf, LONGEST_COMMENT, NOTHING_TYPED, payloadOf, restoreUnsent } from './typed-comment';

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

const sam = { text: 'First', tags: [reds], target };
const other = { id: 32 } as BoardCommentInfo;
const long = 'x'.repeat(LONGEST_COMMENT);

test.each([
  ['nothing', NOTHING_TYPED, sam],
  [
    'more for the same person',
    { text: 'Second', tags: [reds, final], target },
    { text: 'First\nSecond', tags: [reds, final], target },
  ],
  ['words for all', { text: 'Second', tags: [] }, undefined],
  ['the name of another person', { text: '', tags: [], target: other }, undefined],
  ['a text that leaves too little room', { text: long, tags: [], target }, undefined],
])('an unsent reply comes back into a field that holds %s, or waits', (_, typed, field) => {
  expect(restoreUnsent([sam], typed)).toEqual(field ? { field, waiting: [] } : { field: typed, waiting: [sam] });
});

test('of several unsent comments the newest comes back first, and the older ones as far as they fit', () => {
  const [oldest, middle, newest] = [sam, { text: 'Second', tags: [] }, { text: 'Third', tags: [] }];
  expect(restoreUnsent([oldest, middle, newest], NOTHING_TYPED)).toEqual({
    field: { text: 'Second\nThird', tags: [] },
    waiting: [oldest],
  });
});

test('an author with only a whole name is answered by its first word', () => {
  expect(firstNameOf({ name: 'Sam de Vries' } as BoardUserInfo)).toBe('Sam');
});
