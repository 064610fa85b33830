import { expect, test } from 'vitest';
import { draftOf, hasContent, initialPostOf } from './post-draft';

const group = { id: 1, name: 'Reds' };
const event = { id: 2, title: 'Final' };

test.each([
  [{ group, event }, 'Reds', [{ type: 'Group', groupId: 1, name: 'Reds' }]],
  [{ event }, 'Final', [{ type: 'Event', eventId: 2, name: 'Final' }]],
  [{ toGroup: group }, '', []],
])('a post opened with %j begins as "%s"', (params, subject, tags) => {
  expect(initialPostOf(params)).toMatchObject({ subject, tags });
  expect(hasContent(initialPostOf(params))).toBe(subject !== '');
});

test.each([
  ['https://pictures.test/board/a1.png', 'a1.png'],
  ['', null],
])('the photo "%s" is sent as %s', (photo, sent) => {
  expect(draftOf({ ...initialPostOf({}), photo }).photo).toBe(sent);
});
