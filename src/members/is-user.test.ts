import { expect, test } from 'vitest';
import { isUser } from './is-user';
import type { MemberUserInfo } from './records';

const dana = { id: 3, firstName: 'Dana', lastName: 'Ito' };
const named = (userId: number | null, name: string) => {
  const [firstName = '', lastName = 'Ito'] = name.split(' ');
  return { userId, firstName, lastName };
};
const contact = (userId: number, name: string) => named(userId, name) as MemberUserInfo;

test.each([
  ['the user', { ...named(3, 'Dana'), memberUser: contact(3, 'Dana') }, true],
  ['their child', { ...named(3, 'Theo'), memberUser: contact(3, 'Dana') }, false],
  ['a child with the same first name', { ...named(3, 'Dana Reed'), memberUser: contact(3, 'Dana') }, false],
  [
    'their child, with both parents',
    { ...named(3, 'Theo'), memberUsers: [contact(9, 'Sam'), contact(3, 'Dana')] },
    false,
  ],
  ['the user, who has another name now', { ...named(3, 'Dana Park'), memberUser: contact(3, 'Dana Park') }, true],
  ['a child in a record without contacts', named(3, 'Theo'), false],
  ['the user in a record with null for the contacts', { ...named(3, 'Dana'), memberUsers: null }, true],
  ['somebody of the same name', { ...named(8, 'Dana'), memberUser: contact(8, 'Dana') }, false],
  ['a member without an account', named(null, 'Dana'), false],
])('%s', (_who, member, expected) => {
  expect(isUser(member, dana)).toBe(expected);
});
