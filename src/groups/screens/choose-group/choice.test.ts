/*
 * Checks which groups the chooser offers and which screen follows a choice, by calling
 * `groupsToChoose` and `stepAfter` on plain objects instead of rendering the screen.
 */
import { expect, test } from 'vitest';
import type { GroupInfo } from '../../records';
import { groupsToChoose, stepAfter } from './choice';

const admin = { roles: ['Admin'] };
const group = (id: number, more: object = {}) =>
  ({ id, name: `Group ${id}`, isPrimary: true, club: { id, name: 'United' }, members: [admin], ...more }) as GroupInfo;

test.each([
  ['ChooseEventType', [1, 2, 3, 4, 5]],
  ['AddOtherGroupMember', [2, 5]],
] as const)('for %s the groups %j are offered', (navigateTo, ids) => {
  // Groups 2 to 6 each vary one thing. For copying members, 1 drops out as the selected group, 3
  // as not primary and 4 as hidden. Nobody in 6 is an admin, so neither case offers it.
  const mine = [
    group(1),
    group(2),
    group(3, { isPrimary: false }),
    group(4, { members: [{ ...admin, priority: 'Hidden' }] }),
    group(5, { members: [{ roles: [] }, admin] }),
    group(6, { members: [{ roles: ['Member'] }] }),
  ];
  expect(groupsToChoose(mine, group(1), navigateTo).map(({ id }) => id)).toEqual(ids);
});

const withinClub = { name: 'AddSubGroupMembers', params: { parentGroupId: 2, groupId: 1, groupName: 'Group 2' } };
const fromOutside = { name: 'AddOtherGroupMember', params: { groupId: 2, groupName: 'Group 2' } };

// Ids decide when both clubs have one: 2 against 1 is another club despite the shared name.
// Without an id, the names are compared.
test.each([
  [{ id: 1, name: 'United' }, withinClub],
  [{ id: 2, name: 'United' }, fromOutside],
  [{ name: 'United' }, withinClub],
  [{ name: 'Athletic' }, fromOutside],
])('members of the club %j are copied into a group of club 1 by the right screen', (club, step) => {
  expect(stepAfter(group(2, { club }), group(1), { navigateTo: 'AddOtherGroupMember' })).toEqual(step);
});

test("the opener's parameters win over the group's", () => {
  // `navigateParams` is spread last, so 9 replaces the chosen id 2.
  const step = stepAfter(group(2), null, { navigateTo: 'ChooseEventType', navigateParams: { groupId: 9 } });
  expect(step).toEqual({ name: 'ChooseEventType', params: { groupId: 9, groupName: 'Group 2' } });
});
