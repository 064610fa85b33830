import { expect, test } from 'vitest';
import { getDiscussionImage, rightsOf } from './discussion-rules';

test.each([
  ['the author', 1, false, { mayReport: false, mayDelete: true }],
  ['an admin', 2, true, { mayReport: true, mayDelete: true }],
  ['anybody else', 2, false, { mayReport: true, mayDelete: false }],
])('the menu of %s', (_, userId, isAdmin, rights) => {
  expect(rightsOf({ authorId: 1 }, userId, isAdmin)).toEqual(rights);
});

test('a discussion has a picture only with a name for it', () => {
  expect(getDiscussionImage('')).toBeNull();
  expect(getDiscussionImage('field.png')).toMatch(/\/thumbnailcontainer\/field\.png$/);
});
