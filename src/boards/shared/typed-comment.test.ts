/*
 * Checks the pure functions behind a comment field: what is sent, what a field shows when it
 * opens, and what it takes back when it becomes empty. In the lists, the first entry is what the
 * field holds and the rest is waiting.
 */
import { expect, test } from 'vitest';
import { eventTag, groupTag } from '../posting';
import type { BoardCommentInfo, BoardUserInfo } from '../records';
import { atOpening, firstNameOf, NOTHING_TYPED, payloadOf, withTyped } from './typed-comment';

const reds = groupTag({ id: 7, name: 'Reds' });
const final = eventTag({ id: 8, title: 'Final' });
/**
 * Cast, because the tests need no more than the id and the first name.
 */
const target = { id: 31, user: { firstName: 'Sam' } } as BoardCommentInfo;

// The thread id 30 is passed in, while the parent id 31 comes from the target.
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

const forAll = { text: 'At ten?', tags: [] };
const forSam = { text: 'So do I', tags: [reds], target };
const alex = { id: 32 } as BoardCommentInfo;

// The left-over entry for `alex` has a name but no text, so it is dropped in each case.
test.each([
  ['for nobody in particular shows what was typed last', undefined, [forAll, forSam]],
  ['for somebody shows what was typed for them', target, [forSam, forAll]],
  ['for somebody else holds only their name', alex, [{ text: '', tags: [], target: alex }, forAll, forSam]],
])('a field that opens %s, and keeps the rest', (_, answered, expected) => {
  const leftName = { ...NOTHING_TYPED, target: alex };
  expect(atOpening([leftName, forAll, forSam], answered)).toEqual(expected);
});

const failed = { ...forAll, hasFailed: true };

// Given `[forSam, failed]`, an emptied field passes over the half-typed reply and moves the failed
// comment to the front.
test.each([
  ['that is in use takes in nothing', forAll, [failed, forSam], [forAll, failed, forSam]],
  ['that becomes empty takes in what has failed', NOTHING_TYPED, [forSam, failed], [failed, forSam]],
  ['that becomes empty leaves what was half typed', NOTHING_TYPED, [forSam], [NOTHING_TYPED, forSam]],
  ['that becomes empty holds nothing when nothing waits', NOTHING_TYPED, [], []],
])('a field %s', (_, typed, waiting, expected) => {
  expect(withTyped(waiting, typed)).toEqual(expected);
});

test('an author with only a whole name is answered by its first word', () => {
  expect(firstNameOf({ name: 'Sam de Vries' } as BoardUserInfo)).toBe('Sam');
});
