import { expect, test } from 'vitest';
import { EBoardPrivacy } from '@/foundation/enums';
import { mayCreate } from './rules';

test.each([
  [true, EBoardPrivacy.Private, ['an event', 'a post', 'a listing']],
  [false, EBoardPrivacy.Public, ['a post']],
  [false, EBoardPrivacy.Private, []],
])('as admin %s, with a %s board, the user may create %j', (isAdmin, privacy, allowed) => {
  const all = ['an event', 'a post', 'a listing'] as const;
  expect(all.filter((what) => mayCreate(what, isAdmin, privacy))).toEqual(allowed);
});
