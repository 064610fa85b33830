import { expect, test } from 'vitest';
import { isInPerson } from './in-person';
import type { MemberUserInfo } from './records';

const dana = { id: 3, firstName: 'Dana' };
const contact = (userId: number | null, firstName: string) => ({ userId, firstName }) as MemberUserInfo;

test.each([
  ['the user', { userId: 3, firstName: 'Dana', memberUser: contact(3, 'Dana') }, true],
  ['their child', { userId: 3, firstName: 'Theo', memberUser: contact(3, 'Dana') }, false],
  [
    'their child, with both parents',
    { userId: 3, firstName: 'Theo', memberUsers: [contact(9, 'Sam'), contact(3, 'Dana')] },
    false,
  ],
  [
    'the user, whose member has a name of its own',
    { userId: 3, firstName: 'Dee', memberUser: contact(3, 'Dee') },
    true,
  ],
  ['a record without contacts', { userId: 3, firstName: 'Theo' }, false],
  ['somebody of the same name', { userId: 8, firstName: 'Dana', memberUser: contact(8, 'Dana') }, false],
  ['a member without an account', { userId: null, firstName: 'Dana' }, false],
])('%s', (_who, member, isUser) => {
  expect(isInPerson(member, dana)).toBe(isUser);
});
