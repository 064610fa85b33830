import { expect, test } from 'vitest';
import { EBoardPrivacy } from '@/foundation/enums';
import type { MemberUserInfo } from '@/members/records';
import { mayCreate, questionBeforeLeaving } from './rules';

test.each([
  [true, EBoardPrivacy.Private, ['an event', 'a post', 'a listing']],
  [false, EBoardPrivacy.Public, ['a post']],
  [false, EBoardPrivacy.Private, []],
])('as admin %s, with a %s board, the user may create %j', (isAdmin, privacy, allowed) => {
  const all = ['an event', 'a post', 'a listing'] as const;
  expect(all.filter((what) => mayCreate(what, isAdmin, privacy))).toEqual(allowed);
});

const DANA = { id: 3, firstName: 'Dana', lastName: 'Whitfield' };
const own = (id: number, firstName: string) => ({
  id,
  firstName,
  lastName: DANA.lastName,
  fullName: `${firstName} ${DANA.lastName}`,
  userId: DANA.id,
  memberUser: { ...DANA, userId: DANA.id } as MemberUserInfo,
});
const [dana, theo, ada] = [own(30, 'Dana'), own(31, 'Theo'), own(32, 'Ada')];

test.each([
  [dana, [dana], 'Do you want to leave Eastside'],
  [theo, [theo], 'Do you want to take Theo Whitfield out of Eastside?'],
  [theo, [dana, theo, ada], 'Do you want to take Theo Whitfield out of Eastside? Dana and Ada will stay.'],
  [dana, [dana, theo], 'Do you want to take Dana Whitfield out of Eastside? Theo will stay.'],
])('before $firstName leaves, the question says whom it is about', (leaver, myMembers, question) => {
  expect(questionBeforeLeaving('Eastside', leaver, myMembers, DANA)).toBe(question);
});
