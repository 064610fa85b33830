import { expect, test } from 'vitest';
import { holds } from './holds';

const photo = { photoID: 'p' };

test.each([
  ['more than was sent', { name: 'Owls', slug: 'owls' }, { name: 'Owls ' }, true],
  ['nothing where an empty text was sent', {}, { phone: '', photo: null }, true],
  ['records where ids were sent, in another order', [{ id: 2 }, { id: 1 }], [1, 2], true],
  ['an older name', { name: 'Kickers' }, { name: 'Owls' }, false],
  ['a photo that was removed', { photo }, { photo: null }, false],
  ['an entry that was taken out', [1, 2, 3], [1, 2], false],
  ['a place that was emptied', [photo, { photoID: 'q' }], [null, { photoID: 'q' }], false],
])('a record with %s', (_what, stored, sent, isHeld) => {
  expect(holds(stored, sent)).toBe(isHeld);
});
