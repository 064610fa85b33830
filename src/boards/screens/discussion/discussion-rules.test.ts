import { expect, test } from 'vitest';
import { EMemberStatus } from '@/foundation/enums';
import type { MemberInfo } from '@/members/records';
import { actingMember, getDiscussionImage, rightsOf } from './discussion-rules';

test.each([
  ['the author', 1, false, { mayReport: false, mayDelete: true }],
  ['an admin', 2, true, { mayReport: true, mayDelete: true }],
  ['anybody else', 2, false, { mayReport: true, mayDelete: false }],
])('the menu of %s', (_, userId, isAdmin, rights) => {
  expect(rightsOf({ authorId: 1 }, userId, isAdmin)).toEqual(rights);
});

const { Enabled, Requested } = EMemberStatus;
const DANA = { firstName: 'Dana', lastName: 'Ito' };
const member = (firstName: string, status: EMemberStatus) =>
  ({ userId: 3, firstName, lastName: 'Ito', status, memberUser: { userId: 3, ...DANA } }) as MemberInfo;

test.each([
  ['in person', [member('Theo', Enabled), member('Dana', Enabled)], 'Dana'],
  ['through a child while the own request is pending', [member('Dana', Requested), member('Theo', Enabled)], 'Theo'],
  ['not at all while no request is accepted', [member('Dana', Requested)], undefined],
])('a parent takes part %s', (_, members, expected) => {
  expect(actingMember(members, { id: 3, ...DANA })?.firstName).toBe(expected);
});

test('a discussion has a picture only with a name for it', () => {
  expect(getDiscussionImage('')).toBeNull();
  expect(getDiscussionImage('field.png')).toMatch(/\/thumbnailcontainer\/field\.png$/);
});
