import { expect, test } from 'vitest';
import { EGenderV510, ERole } from '@/foundation/enums';
import { ONLY_ENGLISH } from '@/foundation/text/messages';
import { getMemberDetailText } from '../member-facts';
import type { MemberInfo } from '../records';
import { errorsOf, FIRST_ROWS, withChange } from './add-multiple/member-rows';
import * as member from './edit-member/member-draft';
import * as contact from './guardians/contact-draft';
import { actionsFor, activeFirst, adminsInOrder } from './list/member-actions';
import { callLinkOf, mailLinkOf } from './profile/contact-links';

const { Owner, Admin, Membership } = ERole;

test.each<[viewer: ERole[] | null, member: ERole[], offered: string[]]>([
  [[Owner], [Admin], ['navigateToMemberProfile', 'navigateToPrivateChat', 'removeAdmin', 'removeMember']],
  [[Owner], [Owner], ['navigateToMemberProfile', 'navigateToPrivateChat', 'makeAdmin', 'removeMember']],
  [[Admin], [Owner], ['navigateToMemberProfile', 'navigateToPrivateChat', 'removeAdmin', 'removeMember']],
  [[Admin], [Membership], ['navigateToMemberProfile', 'navigateToPrivateChat', 'makeAdmin', 'removeMember']],
  [[Membership], [Admin], ['navigateToMemberProfile', 'navigateToPrivateChat']],
  [null, [], ['navigateToMemberProfile', 'navigateToPrivateChat']],
])('a viewer with the roles %j is offered for a member with %j: %j', (viewer, roles, offered) => {
  expect(actionsFor(viewer && { id: 1, roles: viewer }, { id: 2, roles })).toEqual(offered);
});

test('nobody is offered to remove or message themselves', () => {
  expect(actionsFor({ id: 1, roles: [Owner, Admin] }, { id: 1, roles: [Owner, Admin] })).toEqual([
    'navigateToMemberProfile',
  ]);
});

test('a parent is not offered to message their own child, which shares their account', () => {
  const offered = actionsFor({ id: 1, userId: 7, roles: [Admin] }, { id: 2, userId: 7, roles: [] });
  expect(offered).toEqual(['navigateToMemberProfile', 'makeAdmin', 'removeMember']);
});

test('the owner leads the admins, the others follow as they joined', () => {
  const answered = [[Admin], [Owner, Admin], [Admin]].map((roles, id) => ({ id, roles }));
  expect(adminsInOrder(answered).map(({ id }) => id)).toEqual([1, 2, 0]);
});

test.each([
  [false, [1, 3]],
  [true, [1, 3, 2]],
])('members who do not play follow the others once the list is whole (%s)', (isWhole, shown) => {
  const members = [1, 2, 3].map((id) => ({ id, isActive: id !== 2 }));
  expect(activeFirst(members, isWhole).map(({ id }) => id)).toEqual(shown);
});

test.each([
  ['7', 'Forward', '#7, Forward'],
  ['7', null, '#7'],
  ['', 'Forward', 'Forward'],
  [0, '', null],
])('number %j and position %j read %j', (number, position, text) => {
  expect(getMemberDetailText(number, position)).toBe(text);
});

test("another person's text adds nothing to a call or a mail", () => {
  expect(callLinkOf('+1 (213) 555-0142,7*#21#')).toBe('tel:+12135550142,721');
  expect(mailLinkOf('ana?bcc=eve&body=hi@example.com')).toBe('mailto:ana%3Fbcc%3Deve%26body%3Dhi@example.com');
  expect(mailLinkOf('ana@example.com,eve@example.com')).toBeUndefined();
});

const NO_FIRST = 'Please provide a first name';
const NO_LAST = 'Please provide a last name';

test.each([
  ['', '', '', {}],
  ['Player 8', "O'Neil", 'ana@example.com ', {}],
  [' ', 'Ruiz', 'ana@example.com', { firstName: NO_FIRST }],
  ['Ana', '', '', { lastName: NO_LAST, email: 'Please provide an email' }],
  ['', '', 'ana', { firstName: NO_FIRST, lastName: NO_LAST, email: 'Invalid Email' }],
  ['Ana_', 'Ruiz/Lee', 'ana@example.com', { firstName: ONLY_ENGLISH, lastName: ONLY_ENGLISH }],
])('the row %j, %j, %j is told %j', (firstName, lastName, email, errors) => {
  expect(errorsOf({ firstName, lastName, email })).toEqual(errors);
});

test('only a change in the third row from the end adds a row', () => {
  const six = withChange(FIRST_ROWS, 2, { firstName: 'A' });
  expect(six.map(({ firstName }) => firstName)).toEqual(['', '', 'A', '', '', '']);
  expect([2, 3, 5].map((index) => withChange(six, index, { email: 'a' }).length)).toEqual([6, 7, 6]);
});

test.each<[Partial<contact.ContactDraft>, boolean]>([
  [{}, false],
  [{ firstName: '' }, false],
  [{ email: 'eve@example.com' }, true],
  [{ phone: '' }, true],
])('a contact changed by %j can be saved: %j', (change, isAvailable) => {
  const stored = { firstName: 'Ana', lastName: 'Ruiz', email: 'ana@example.com', phone: '555', relation: '' };
  expect(contact.availableSubmit({ ...stored, ...change }, stored)).toBe(isAvailable);
});

const ANA = {
  firstName: 'Ana',
  lastName: 'Ruiz',
  number: '7',
  position: null,
  gender: EGenderV510.Female,
  dateOfBirth: null,
  isActive: true,
  roles: [Admin],
} as MemberInfo;

test.each<[Partial<member.MemberDraft>, canSave: boolean, sendsDetails: boolean]>([
  [{}, false, false],
  [{ firstName: '' }, false, true],
  [{ number: '' }, true, true],
  [{ isActive: false }, true, true],
  [{ hasAdminRole: false }, true, false],
  [{ hasMembershipRole: true }, true, false],
])('a member changed by %j can be saved: %j, with details: %j', (change, canSave, sendsDetails) => {
  const draft = { ...member.draftOf(ANA), ...change };
  expect([member.availableSubmit(draft, ANA), member.getIsDetailChanged(draft, ANA)]).toEqual([canSave, sendsDetails]);
});
